/*
 * Declares the panel that lists the collecting books and lets others find one of its cells. Its
 * widgets are registered as fields and its tables and services as injected pointers, and OnStart
 * needs both in place.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Collections/Fwd.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"

namespace Nimb::Data {
class PreferenceCollection;
}

namespace Nimb::Game {

class CollectingBookDetailPopupOpener;

// All sets of blocks that the player can collect, beginning with one that pays or has something new.
class UICollectingBookPanel : public Component, public Framework::ISceneObjectResolver {
public:
    // By the key of its group.
    Task<SceneObject*> GetAsync(std::optional<std::string> argument) override;

    void OnStart() override;
    // The handler of this subscription captures the panel, so it must end with the panel.
    void OnDestroy() override { _refresh.Dispose(); }
    static void Describe(ComponentRecord<UICollectingBookPanel>& record);

private:
    ListViewItem* GetCell(int index);
    void ShowCount() const;
    void FocusFirst() const;
    void Refresh();
    Task<> OpenDetailAsync(BlockGroupKey key);

    Handle<GridView> _loopGridView;
    Handle<UIText> _groupCountText;
    // This pointer and those below are filled by injection and are null before it. The panel
    // doesn't delete what they point to.
    Container* _diContainer = nullptr;
    const CollectingBookTable* _collectingBookTable = nullptr;
    const CollectingBookRichTable* _collectingBookRichTable = nullptr;
    const Data::NewBlockRegistry* _newBlockRegistry = nullptr;
    const CollectingBookChecker* _collectingBookChecker = nullptr;
    Data::PreferenceCollection* _preference = nullptr;
    CollectingBookDetailPopupOpener* _detailPopupOpener = nullptr;
    SignalBus* _signalBus = nullptr;
    OneFlow _opening;
    // Set in OnStart, after the grid is initialized, so a signal can't cause a refresh before
    // that.
    Subscription _refresh;
};

}
