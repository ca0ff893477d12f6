/*
 * Shows one setting per row and writes what the player picks back into the map. A row is loaded
 * with a PlaySettingRow, reads its present value from the map's settings, and saves through Store,
 * which also fires the signal that a setting has changed. Rows can be loaded again with another
 * setting at any time, so whatever waits must check that it still has the same one. A change in
 * the number of teams also asks the listener to build the list anew.
 */
#include "Features/MapEditor/Editing/Settings/PlaySettingRows.h"

#include <algorithm>

#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Core/Text.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOpener.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void PlaySettingRowItemBase::LoadContents(const PlaySettingRow& row) {
    _row = row;
    // A row that folds a group has no key and sets its own title.
    if (row.Key) _title->Text = (*_textRepo)[row.Key->ToTextKey()];
}

// Needs a row with a key. The value is in the settings before the signal goes out, so those who
// hear it read the new one.
void PlaySettingRowItemBase::Store(std::string value) {
    _playMap->Settings.Set(*_row.Key, std::move(value));
    _signalBus->Fire<AfterUpdateSettingSignal>();
}

void PlaySettingRowItemBase::Describe(ComponentRecord<PlaySettingRowItemBase>& record) {
    using Self = PlaySettingRowItemBase;
    record.Fields<&Self::_title>();
    record.Injects<&Self::_playMap, &Self::_textRepo, &Self::_signalBus>();
}

void UIPlaySettingFoldoutRow::LoadContents(const PlaySettingRow& row) {
    PlaySettingRowItemBase::LoadContents(row);
    _title->Text = TextRepoUtils::Format(*_textRepo, SettingTargetTextKeys::Team, row.GroupIndex);
    // State 1 is open and state 0 is folded.
    _fsmController->SetStateWithoutTransition(row.IsActive);
}

void UIPlaySettingFoldoutRow::Describe(ComponentRecord<UIPlaySettingFoldoutRow>& record) {
    using Self = UIPlaySettingFoldoutRow;
    record.Extends<PlaySettingRowItemBase>();
    record.Fields<&Self::_fsmController>();
    record.Operations<&Self::OnToggleFoldout>();
}

void UIPlaySettingSelectorRow::LoadContents(const PlaySettingRow& row) {
    PlaySettingRowItemBase::LoadContents(row);
    // The base must have taken the row by now, as GetText reads the property from it.
    _value = _playMap->Settings.GetIndex(*row.Key);
    _selected->Text = GetText(_value);
}

std::string UIPlaySettingSelectorRow::GetText(int index) const {
    const auto& selector = dynamic_cast<const PlaySettingSelector&>(*_row.Property);
    const std::string text = selector.OptionText(index);
    // Options that are not plain hold text keys, which are looked up in the player's language.
    return selector.Texts == PlaySettingSelector::OptionTexts::Plain ? text : (*_textRepo)[TextKey(text)];
}

void UIPlaySettingSelectorRow::OnClick() {
    _flow.Run([this] { return ChooseAsync(); });
}

Task<> UIPlaySettingSelectorRow::ChooseAsync() {
    // Key and property are taken before the popup opens, because _row may be replaced while it is
    // up.
    const PlaySettingParsedKey key = *_row.Key;
    const auto& selector = dynamic_cast<const PlaySettingSelector&>(*_row.Property);
    std::vector<SelectPopupOption<int>> options;
    for (int i = 0; i < std::ssize(selector.Options); ++i) options.push_back({GetText(i), i});
    const int chosen =
        co_await IfAlive(*this, _selectPopupOpener->PromptAsync(_title->Text, std::move(options), _value));
    // The row may show another setting by now.
    if (_row.Key != key) co_return;
    _value = chosen;
    _selected->Text = GetText(chosen);
    // The settings keep the option itself as a string, not its index.
    Store(selector.Options.at(static_cast<std::size_t>(chosen)));
    // Comes last and after Store: the list reads the new number of teams from the settings and may
    // load this very row again.
    if (key == PlaySettingParsedKey(GeneralSettingType::TeamCount)) _listener->OnRequestRefresh();
}

void UIPlaySettingSelectorRow::Describe(ComponentRecord<UIPlaySettingSelectorRow>& record) {
    using Self = UIPlaySettingSelectorRow;
    record.Extends<PlaySettingRowItemBase>();
    record.Fields<&Self::_selected>();
    record.Injects<&Self::_selectPopupOpener>();
    record.Operations<&Self::OnClick>();
}

void UIPlaySettingSliderRow::OnAwake() {
    // Keeps the slider on whole steps, so that the cast in HandleOnSlide loses nothing.
    _slider->WholeNumbers = true;
    _slider->OnValueChanged.AddListener(*this, &UIPlaySettingSliderRow::HandleOnSlide);
    _inputField->OnEndEdit.AddListener(*this, &UIPlaySettingSliderRow::HandleOnEndEdit);
}

void UIPlaySettingSliderRow::LoadContents(const PlaySettingRow& row) {
    PlaySettingRowItemBase::LoadContents(row);
    const auto& slider = dynamic_cast<const PlaySettingSlider&>(*row.Property);
    _slider->MinValue = static_cast<float>(slider.Min);
    _slider->MaxValue = static_cast<float>(slider.Max);
    _value = _playMap->Settings.GetInt(*row.Key);
    Show();
}

void UIPlaySettingSliderRow::HandleOnEndEdit(std::string text) {
    if (const auto number = ParseInt(text)) Take(*number);
    // Needed even after Take. With a range of 1 to 10 and a value of 10, typing 25 is clamped to
    // 10, Take sees no change and returns early, and this line puts 10 back in place of 25.
    Show();
}

void UIPlaySettingSliderRow::Take(int value) {
    const auto& slider = dynamic_cast<const PlaySettingSlider&>(*_row.Property);
    const int inside = std::clamp(value, slider.Min, slider.Max);
    // Keeps a value that has not changed from being stored and signalled again.
    if (inside == _value) return;
    _value = inside;
    Show();
    Store(std::to_string(inside));
}

void UIPlaySettingSliderRow::Show() const {
    // Both are set without notice, since showing a value is not a change made by the player and
    // must not lead back into Take.
    _slider->SetValueWithoutNotify(static_cast<float>(_value));
    _inputField->SetTextWithoutNotify(std::to_string(_value));
}

void UIPlaySettingSliderRow::Describe(ComponentRecord<UIPlaySettingSliderRow>& record) {
    using Self = UIPlaySettingSliderRow;
    record.Extends<PlaySettingRowItemBase>();
    record.Fields<&Self::_slider, &Self::_inputField>();
}

namespace {
// The base is not registered, as it is no row by itself. A new kind of row needs a line here and a
// number in the list's TemplateOf.
const RegisterComponent<UIPlaySettingFoldoutRow> registeredUIPlaySettingFoldoutRow;
const RegisterComponent<UIPlaySettingSelectorRow> registeredUIPlaySettingSelectorRow;
const RegisterComponent<UIPlaySettingSliderRow> registeredUIPlaySettingSliderRow;
}

}
