/*
 * Shows the constants of a rule set as rows and lets the player edit, rename and delete them.
 * LoadContent stores what is shown, fills the list view and subscribes to changes. A click on a
 * row carries its index, which is turned into a constant and handed to one of the three
 * coroutines. These change the constant through ConstantEditor or the repo and then fire signals,
 * to which this list itself listens to redraw its rows.
 */
#include "Features/MapEditor/Rules/Constants/UIPlayRuleConstantList.h"

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Rules/Constants/ConstantEditor.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPlayRuleConstantItem> registeredUIPlayRuleConstantItem;
const RegisterComponent<UIPlayRuleConstantList> registeredUIPlayRuleConstantList;
}

void UIPlayRuleConstantItem::Init(Callbacks callbacks, ConstantNames names) {
    _callbacks = std::move(callbacks);
    // With fixed names both buttons are hidden, and only the value can be edited.
    _deleteButton->SetActive(names == ConstantNames::Free);
    _editNameButton->SetActive(names == ConstantNames::Free);
}

void UIPlayRuleConstantItem::LoadContent(int index, const std::string& title, const std::string& value,
                                         const std::string& hint, bool usedInRule) {
    // Rows are used again for other constants, so the index is stored anew each time and the
    // clicks pass on the latest one.
    _index = index;
    _title->Text = RichTextHelper::AsWritten(title);
    _value->Text = RichTextHelper::AsWritten(value);
    _hint->Text = value.empty() ? hint : "";
    // The bool serves as the index of the state: 0 for a constant used in a rule, 1 for an unused
    // one.
    _fsmController->SetStateWithoutTransition(!usedInRule);
}

void UIPlayRuleConstantItem::Describe(ComponentRecord<UIPlayRuleConstantItem>& record) {
    using Self = UIPlayRuleConstantItem;
    record.Fields<&Self::_title, &Self::_value, &Self::_hint, &Self::_fsmController, &Self::_deleteButton,
                  &Self::_editNameButton>();
    record.Operations<&Self::OnClickEdit, &Self::OnClickEditName, &Self::OnClickDelete>();
}

void UIPlayRuleConstantList::LoadContent(PlayRuleSetEdited& ruleSet, std::shared_ptr<PlaySceneEdited> scene) {
    // Without a repo of its own, the list shows the constants of the rule set, which can be
    // renamed and deleted.
    LoadContent(ruleSet, ruleSet.Constants, std::move(scene), ConstantNames::Free);
}

void UIPlayRuleConstantList::LoadContent(PlayRuleSetEdited& ruleSet, PlayRuleConstantRepo& constants,
                                         std::shared_ptr<PlaySceneEdited> scene, ConstantNames names) {
    // The rule set and the repo are kept as plain pointers, so both must outlive their use here.
    // The scene is shared and kept alive.
    _ruleSet = &ruleSet;
    _constants = &constants;
    _scene = std::move(scene);
    _names = names;
    ruleSet.Restore(*_playMapEdited);
    // Starts with no rows; HandleOnConstantsChanged sets the true count right after, once
    // _constants and _scene are in place.
    _settingsView->Initialize(0, [this](ListView&, int index) { return OnGetSettingsItem(index); });
    HandleOnConstantsChanged();

    // LoadContent can be called again. Without this, the list would still listen to the earlier
    // repo and answer each signal twice.
    _subscriptions.Dispose();
    _subscriptions += constants.OnAdded.Subscribe([this] { HandleOnConstantsChanged(); });
    _subscriptions +=
        _signalBus->Subscribe<AfterUpdateRuleSignal>([this](const auto&) { _settingsView->RefreshAllShownItems(); });
    _subscriptions +=
        _signalBus->Subscribe<RefreshRulesSignal>([this](const auto&) { _settingsView->RefreshAllShownItems(); });
}

// Sets the count before the refresh, so that rows are asked for by the new number. The text for an
// empty list shows at a count of 0.
void UIPlayRuleConstantList::HandleOnConstantsChanged() {
    _settingsView->SetItemCount(_constants->Count(), ListPosition::Kept);
    _settingsView->RefreshAllShownItems();
    _emptyText->SetActive(_constants->Count() == 0);
}

// Does not check the index, so callers must pass one below the count.
UIPlayRuleConstantList::Constant UIPlayRuleConstantList::At(int index) const { return _constants->begin()[index]; }

ListViewItem* UIPlayRuleConstantList::OnGetSettingsItem(int index) {
    // An index outside the constants gets no row.
    if (index < 0 || index >= _constants->Count()) return nullptr;
    ListViewItem& item = _settingsView->NewListViewItem();
    auto& row = *item.GetComponent<UIPlayRuleConstantItem>();
    // The exchange gives the old flag and sets it, so a row gets its callbacks once, when it is
    // new, and skips this when it is used again.
    if (!std::exchange(item.IsInitialized, true)) {
        // Makes a click callback out of a member coroutine. The constant is looked up at the click
        // and not when the row is made, so a reused row acts on what it shows now.
        const auto start = [this](Task<> (UIPlayRuleConstantList::*flow)(Constant)) {
            return [=, this](int clicked) { _asking.Run([&] { return (this->*flow)(At(clicked)); }); };
        };
        row.Init({start(&UIPlayRuleConstantList::EditAsync), start(&UIPlayRuleConstantList::RenameAsync),
                  start(&UIPlayRuleConstantList::DeleteAsync)},
                 _names);
    }
    const Constant constant = At(index);
    const bool isWritten = constant->Type == PlayRuleConstantType::Text;
    row.LoadContent(index, constant->Name, ConstantEditor::ValueOf(*constant, *_scene),
                    (*_textRepo)[isWritten ? PlayRuleTextKeys::WriteHere : PlayRuleTextKeys::ChooseHere],
                    _ruleSet->ContainsConst(constant->ConstId));
    return &item;
}

Task<> UIPlayRuleConstantList::EditAsync(Constant constant) {
    // A cancelled edit leaves by an exception, and then neither signal is fired.
    co_await IfAlive(*this, _constantEditor->EditAsync(std::move(constant), _scene));
    _signalBus->Fire<AfterUpdateRuleSignal>();
    // Rules that speak of it may be finished now.
    _signalBus->Fire<RefreshRulesSignal>();
}

Task<> UIPlayRuleConstantList::RenameAsync(Constant constant) {
    co_await IfAlive(*this, _constantEditor->RenameAsync(std::move(constant)));
    // The new name can appear in rules as well as in this list, so both signals are fired as after
    // an edit.
    _signalBus->Fire<AfterUpdateRuleSignal>();
    _signalBus->Fire<RefreshRulesSignal>();
}

Task<> UIPlayRuleConstantList::DeleteAsync(Constant constant) {
    using Keys = PlayMapTextKeys;
    // Only a constant that a rule uses needs the player's consent; any other is removed at once.
    if (_ruleSet->ContainsConst(constant->ConstId)) {
        const bool isWanted =
            co_await IfAlive(*this, _commonPopupOpener->Open(FormattedTextKey(Keys::VariableDeletePopupTitle))
                                        .ShowDescription(FormattedTextKey(Keys::ParameterDeletePopupDesc))
                                        .ShowActionButtonWithClose(FormattedTextKey(Keys::VariableDeletePopupYes),
                                                                   FormattedTextKey(Keys::VariableDeletePopupNo))
                                        .WaitAsync());
        if (!isWanted) co_return;
    }
    _constants->Remove(*constant);
    // Rule set and scene are restored after the removal and before the signal, so that listeners
    // do not see them as they were with the constant.
    _ruleSet->Restore(*_playMapEdited);
    _scene->RestoreConstants();
    AfterDeleteParameter();
    _signalBus->Fire<AfterUpdateRuleSignal>();
    // OnAdded tells only of additions, so after a removal the count is set here. Until then the
    // view still has the old one: when 3 constants become 2, a request for index 2 gets null from
    // OnGetSettingsItem.
    HandleOnConstantsChanged();
}

void UIPlayRuleConstantList::Describe(ComponentRecord<UIPlayRuleConstantList>& record) {
    using Self = UIPlayRuleConstantList;
    // LoadContent uses both the fields and the injected services without checking them, so they
    // must be set before it is called.
    record.Fields<&Self::_settingsView, &Self::_emptyText>();
    record.Injects<&Self::_playMapEdited, &Self::_constantEditor, &Self::_commonPopupOpener, &Self::_signalBus,
                   &Self::_textRepo>();
}

}
