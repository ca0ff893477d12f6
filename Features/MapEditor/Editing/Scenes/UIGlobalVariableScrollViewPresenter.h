/*
 * Declares the list of everything that rules share across scenes, and the cell that stands for one
 * entry. The presenter owns the list of entries and hands one to a cell whenever the list view
 * asks for an index. The cell never tells the presenter about a change directly; both meet in the
 * shared map and the signal bus.
 */
#pragma once

#include <memory>
#include <variant>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

class CommonPopupOpener;

// What the rules of all scenes share.
using SharedObject = std::variant<std::shared_ptr<PlayGlobalVariableEdited>, std::shared_ptr<PlayPlayerScoreEdited>,
                                  std::shared_ptr<PlayEventEdited>>;

class UIGlobalVariableItemCell : public Component {
public:
    void LoadContent(const SharedObject& data);
    void OnClickEditButton();
    void OnClickDelete();
    static void Describe(ComponentRecord<UIGlobalVariableItemCell>& record);

private:
    // Reads the current entry of the cell, so LoadContent has to set it first.
    bool IsUsedVariableItem() const;
    Task<> RenameAsync(SharedObject data);
    Task<> DeleteAsync(SharedObject data);

    Handle<UIText> _typeText, _nameText;
    // In use, and not.
    Handle<Framework::SimpleFSMController> _stateFSM;
    PlayMapNameInputPopupOpener* _inputPopupOpener = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    SignalBus* _signalBus = nullptr;
    PlayMapEdited* _playMap = nullptr;
    const TextRepo* _textRepo = nullptr;
    // Shares ownership with the map, so an entry erased there stays valid for as long as the cell
    // shows it.
    SharedObject _data;
    OneFlow _flow;
};

// All of them. New ones come from rules that need them.
class UIGlobalVariableScrollViewPresenter : public Component {
public:
    void OnStart() override;
    void OnEnable() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<UIGlobalVariableScrollViewPresenter>& record);

private:
    void Refresh();
    ListViewItem* OnGetItemByIndex(int index);

    Handle<ListView> _variableScrollView;
    Handle<SceneObject> _variableActiveOnEmpty;
    PlayMapEdited* _playMap = nullptr;
    Container* _container = nullptr;
    SignalBus* _signalBus = nullptr;
    // Position in this vector equals the index in the list view, so it is filled before the item
    // count is set.
    std::vector<SharedObject> _dataList;
    bool _hasStarted = false;
    // Disposed in OnDestroy, since its handler captures the presenter.
    Subscription _changes;
};

}
