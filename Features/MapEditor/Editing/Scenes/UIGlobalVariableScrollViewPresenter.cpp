/*
 * Lists the global variables, player scores and events of the map, and lets the player rename or
 * delete each. The presenter gathers the three kinds into one list of variants, and each cell
 * shows one entry and works on the shared object itself. A rename or delete changes the map and
 * then fires RefreshRulesSignal, on which the presenter builds its list anew. Overloads of KindOf,
 * Contains and Erase hide the differences between the kinds from the cell.
 */
#include "Features/MapEditor/Editing/Scenes/UIGlobalVariableScrollViewPresenter.h"

#include <algorithm>

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Prompts/PlayMapNameInputPopupOpener.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

namespace {

TextKey KindOf(const PlayGlobalVariableEdited& variable) {
    return variable.Type == PlayVariableType::Bool ? PlayMapTextKeys::GlobalSwitch : PlayMapTextKeys::GlobalVariable;
}
TextKey KindOf(const PlayPlayerScoreEdited& score) {
    return score.Type == PlayVariableType::Bool ? PlayMapTextKeys::PlayerSwitch : PlayMapTextKeys::PlayerScore;
}
// Any event type other than HostMenu is shown as a signal.
TextKey KindOf(const PlayEventEdited& event) {
    return event.Type == PlayMapEventType::HostMenu ? PlayMapTextKeys::EventHostMenu : PlayMapTextKeys::EventSignal;
}

// These overloads share a name so that std::visit can pick the right id check for the kind held. A
// new kind in SharedObject needs its own KindOf, Contains and Erase, or the visits do not compile.
bool Contains(const PlayRuleSetEdited& rules, const PlayGlobalVariableEdited& variable) {
    return rules.ContainsVariableId(variable.VariableId);
}
bool Contains(const PlayRuleSetEdited& rules, const PlayPlayerScoreEdited& score) {
    return rules.ContainsScoreId(score.ScoreId);
}
bool Contains(const PlayRuleSetEdited& rules, const PlayEventEdited& event) {
    return rules.ContainsEvent(event.EventId);
}

// Compares pointers, not contents, so another variable with the same name stays in the map.
void Erase(PlayMapEdited& map, const std::shared_ptr<PlayGlobalVariableEdited>& variable) {
    std::erase(map.GlobalVariables, variable);
}
void Erase(PlayMapEdited& map, const std::shared_ptr<PlayPlayerScoreEdited>& score) {
    std::erase(map.PlayerScores, score);
}
void Erase(PlayMapEdited& map, const std::shared_ptr<PlayEventEdited>& event) { std::erase(map.Events, event); }

// The variant is const, but the object behind its pointer is not, so writing to the result renames
// the entry in the map too.
std::string& NameOf(const SharedObject& data) {
    return std::visit([](const auto& object) -> std::string& { return object->Name; }, data);
}

}

void UIGlobalVariableItemCell::LoadContent(const SharedObject& data) {
    _data = data;
    _typeText->Text = (*_textRepo)[std::visit([](const auto& object) { return KindOf(*object); }, data)];
    _nameText->Text = NameOf(data);
    // The negation picks the state by number: an entry in use gives 0, an unused one gives 1, in
    // the order of the states named in the header.
    _stateFSM->SetStateWithoutTransition(!IsUsedVariableItem());
}

bool UIGlobalVariableItemCell::IsUsedVariableItem() const {
    const auto isUsedIn = [this](const PlayRuleSetEdited& rules) {
        return std::visit([&](const auto& object) { return Contains(rules, *object); }, _data);
    };
    // Looks through the rules of each scene and of each stock in it, and stops at the first use.
    // Nothing is cached, so the answer fits the map at the moment of the call.
    return std::ranges::any_of(_playMap->Scenes, [&](const auto& scene) {
        return isUsedIn(scene->RuleSet) ||
               std::ranges::any_of(scene->Stocks, [&](const auto& stock) { return isUsedIn(stock->RuleSet); });
    });
}

void UIGlobalVariableItemCell::OnClickEditButton() {
    _flow.Run([this] { return RenameAsync(_data); });
}
void UIGlobalVariableItemCell::OnClickDelete() {
    _flow.Run([this] { return DeleteAsync(_data); });
}

// The entry is taken by value, since LoadContent may give the cell another one while the popup is
// open. The copied pointer also keeps the object alive until the new name is written.
Task<> UIGlobalVariableItemCell::RenameAsync(SharedObject data) {
    NameOf(data) = co_await IfAlive(
        *this, _inputPopupOpener->PromptNameAsync(PlayMapTextKeys::ParameterNameEditPopupTitle, NameOf(data)));
    _signalBus->Fire<RefreshRulesSignal>();
}

Task<> UIGlobalVariableItemCell::DeleteAsync(SharedObject data) {
    // Only an entry that some rule uses needs a yes from the player; an unused one is erased at
    // once.
    if (IsUsedVariableItem()) {
        const bool isWanted =
            co_await IfAlive(*this, _commonPopupOpener->Open(PlayMapTextKeys::VariableDeletePopupTitle)
                                        .ShowDescription(PlayMapTextKeys::VariableDeletePopupDesc)
                                        .ShowActionButtonWithClose(PlayMapTextKeys::VariableDeletePopupYes,
                                                                   PlayMapTextKeys::VariableDeletePopupNo)
                                        .WaitAsync());
        if (!isWanted) co_return;
    }
    std::visit([this](const auto& object) { Erase(*_playMap, object); }, data);
    // Done before the signal, so that whoever reads the map on RefreshRulesSignal finds this step
    // finished.
    _playMap->Restore();
    _signalBus->Fire<RefreshRulesSignal>();
}

void UIGlobalVariableItemCell::Describe(ComponentRecord<UIGlobalVariableItemCell>& record) {
    using Self = UIGlobalVariableItemCell;
    record.Fields<&Self::_typeText, &Self::_nameText, &Self::_stateFSM>();
    record.Injects<&Self::_inputPopupOpener, &Self::_commonPopupOpener, &Self::_signalBus, &Self::_playMap,
                   &Self::_textRepo>();
    record.Operations<&Self::OnClickEditButton, &Self::OnClickDelete>();
}

void UIGlobalVariableScrollViewPresenter::OnStart() {
    _hasStarted = true;
    // The list starts with no items, and the Refresh at the end of OnStart gives it the real
    // count.
    _variableScrollView->Initialize(0, [this](ListView&, int index) { return OnGetItemByIndex(index); });
    _changes = _signalBus->Subscribe<RefreshRulesSignal>([this](const auto&) {
        // Changes are passed over while the view is hidden, because OnEnable refreshes it when it
        // is shown again.
        if (IsActiveAndEnabled()) Refresh();
    });
    Refresh();
}

// Rules have brought others while nobody looked.
void UIGlobalVariableScrollViewPresenter::OnEnable() {
    // An OnEnable that comes before OnStart must not touch the list, which is not initialized by
    // then.
    if (_hasStarted) Refresh();
}

void UIGlobalVariableScrollViewPresenter::Refresh() {
    // The order here fixes the index of each entry: two variables, one score and three events take
    // 0 to 1, 2 and 3 to 5, for a count of 6.
    _dataList.assign(_playMap->GlobalVariables.begin(), _playMap->GlobalVariables.end());
    _dataList.insert(_dataList.end(), _playMap->PlayerScores.begin(), _playMap->PlayerScores.end());
    _dataList.insert(_dataList.end(), _playMap->Events.begin(), _playMap->Events.end());
    _variableActiveOnEmpty->SetActive(_dataList.empty());
    _variableScrollView->SetItemCount(static_cast<int>(_dataList.size()), ListPosition::Kept);
    // After a rename the count is the same, yet the cells on screen still have to show the new
    // name.
    _variableScrollView->RefreshAllShownItems();
}

ListViewItem* UIGlobalVariableScrollViewPresenter::OnGetItemByIndex(int index) {
    ListViewItem& item = _variableScrollView->NewListViewItem();
    auto& cell = *item.GetComponent<UIGlobalVariableItemCell>();
    // Must come before LoadContent, which reads the text repo and the map through injected
    // pointers that are null until then.
    item.InjectOnce(*_container);
    cell.LoadContent(_dataList.at(static_cast<std::size_t>(index)));
    return &item;
}

void UIGlobalVariableScrollViewPresenter::Describe(ComponentRecord<UIGlobalVariableScrollViewPresenter>& record) {
    using Self = UIGlobalVariableScrollViewPresenter;
    record.Fields<&Self::_variableScrollView, &Self::_variableActiveOnEmpty>();
    record.Injects<&Self::_playMap, &Self::_container, &Self::_signalBus>();
}

namespace {
const RegisterComponent<UIGlobalVariableItemCell> registeredUIGlobalVariableItemCell;
const RegisterComponent<UIGlobalVariableScrollViewPresenter> registeredUIGlobalVariableScrollViewPresenter;
}

}
