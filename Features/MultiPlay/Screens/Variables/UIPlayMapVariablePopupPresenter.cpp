/*
 * Fills a popup with one row for each variable of the packed play map and leaves the popup once
 * another popup or a panel opens. OnStart subscribes first, then collects the variables once and
 * hands the list view their number and a callback. That callback reads the same vector by index,
 * so the vector must keep its size and order from then on.
 */
#include "Features/MultiPlay/Screens/Variables/UIPlayMapVariablePopupPresenter.h"

#include "Engine/Core/EnumNames.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Screens/Variables/UIPlayMapVariableItemCell.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPlayMapVariablePopupPresenter> registeredUIPlayMapVariablePopupPresenter;
}

void UIPlayMapVariablePopupPresenter::OnStart() {
    const auto leave = [this](const auto&) { Framework::PopupUtils::ExitNearestPopupAsync(Owner()); };
    // The subscription outlives OnStart, so the lambda takes its own copy of leave, which holds
    // nothing but this.
    _news += _globalEventBus->OnPopupOpen.Subscribe([=](SceneObject& popup) { leave(popup); });
    _news += _globalEventBus->OnPanelOpen.Subscribe(leave);
    ListVariables();
    _listView->Initialize(static_cast<int>(_variableInfos.size()),
                          [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
}

void UIPlayMapVariablePopupPresenter::ListVariables() {
    // Without a packed map the list view starts with a count of 0.
    if (!_input->PlayMapPacked) return;
    std::vector<Mid> players;
    for (const auto& player : _room->PlayerPipos()) players.push_back(player->GetMid());
    // Types that a later version of the game knows are left out.
    for (const auto& [key, name, type] : _input->PlayMapPacked->GlobalVariables) {
        // The map gives key, name, type, while VariableInfo is filled in the order name, type,
        // key.
        if (const auto known = ParseEnum<PlayVariableType>(type)) _variableInfos.push_back({name, *known, key});
    }
    for (const auto& [key, name, type] : _input->PlayMapPacked->PlayerScores) {
        if (const auto known = ParseEnum<PlayVariableType>(type)) {
            // Each score carries its own copy of the players: 3 scores and 4 players make 3 rows
            // with 4 Mids each.
            _variableInfos.push_back({name, *known, key, players});
        }
    }
}

ListViewItem* UIPlayMapVariablePopupPresenter::OnGetItemByIndex(ListView& list, int index) const {
    // std::ssize is signed, so comparing it with an int involves no unsigned conversion.
    if (index < 0 || index >= std::ssize(_variableInfos)) return nullptr;
    ListViewItem& item = list.NewListViewItem();
    item.InjectOnce(*_container);
    item.GetComponent<UIPlayMapVariableItemCell>()->LoadContents(_variableInfos[static_cast<std::size_t>(index)]);
    return &item;
}

void UIPlayMapVariablePopupPresenter::Describe(ComponentRecord<UIPlayMapVariablePopupPresenter>& record) {
    using Self = UIPlayMapVariablePopupPresenter;
    record.Fields<&Self::_listView>();
    record.Injects<&Self::_input, &Self::_room, &Self::_container, &Self::_globalEventBus>();
}

}
