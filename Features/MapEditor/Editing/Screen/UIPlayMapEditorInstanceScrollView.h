/*
 * Declares a list of scene instances and the cell that shows one of them. The cell knows nothing
 * of the list: it reports its key through an event, and the list decides what a tap does. The list
 * owns the sorted data and the selected key, and hands both to the cells as they are filled.
 */
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Base {
struct PlayPropInstancePacked;
}

namespace Nimb::Game {

class CameraArmTweenerProvider;

// One of the things that stand in the scene.
class UIPlayMapEditorInstanceItemCell : public Component {
public:
    Event<PlayInstanceKey> OnClickItemCallback;

    void LoadContents(const IPlayStockEdited& stock, const PlayPropInstancePacked& instance);
    void OnClickItem() { OnClickItemCallback(_instance); }
    void OnSelected(bool isSelected) const { _selectedCover->SetActive(isSelected); }
    static void Describe(ComponentRecord<UIPlayMapEditorInstanceItemCell>& record);

private:
    Handle<UIStockPreview> _preview;
    Handle<UIText> _name;
    Handle<SceneObject> _selectedCover;
    // The instance shown now, which the next LoadContents replaces.
    PlayInstanceKey _instance;
};

// All of them, by their kinds. A tap leads the camera there.
class UIPlayMapEditorInstanceScrollView : public Component {
public:
    void OnStart() override;
    void OnEnable() override;
    // The click subscriptions of the cells are kept here too, so they end together with those to
    // the signals.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIPlayMapEditorInstanceScrollView>& record);

private:
    void LoadContents();
    ListViewItem* GetCell(int index);
    void OnClickItem(PlayInstanceKey key) const;
    // An empty key takes the mark away.
    void MarkSelected(std::optional<PlayInstanceKey> key);

    Handle<GridView> _loopListView2;
    Handle<SceneObject> _activeOnEmpty;
    Container* _container = nullptr;
    PlaySceneEditedModel* _sceneEditedModel = nullptr;
    PlayMapInstanceCollection* _instanceCollection = nullptr;
    const CameraArmTweenerProvider* _cameraArmTweenerProvider = nullptr;
    SignalBus* _signalBus = nullptr;
    // Sorted copy of the scene's list; a position in it is the row index given to GetCell.
    std::vector<std::shared_ptr<PlayPropInstancePacked>> _instanceDatas;
    // Outlasts reloading, and is also updated while the list is disabled.
    std::optional<PlayInstanceKey> _selectedInstanceID;
    // Set in OnStart; until then OnEnable must not touch the grid.
    bool _hasStarted = false;
    Subscriptions _subscriptions;
};

}
