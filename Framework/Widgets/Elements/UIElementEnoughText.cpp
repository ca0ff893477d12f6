/*
 * Writes counts and other texts and colours them by whether the player has enough. Both components
 * take their colour from the shared ColorOf; UIElementEnoughText is told the verdict, while
 * UIElementAmount works it out by comparing the owned amount with the needed one. UIElementAmount
 * uses its Text without a check, so the record has to supply one.
 */
#include "Framework/Widgets/Elements/UIElementEnoughText.h"

#include "Base/Interface/Texts.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Widgets/UICommonSettings.h"

namespace Nimb::Framework {

Color EnoughColors::ColorOf(bool isEnough) const {
    // The first match wins: the widget's own colour for enough, then its override, then the
    // assigned settings, and last the default settings.
    if (isEnough) return EnoughColor;
    if (OverrideNotEnoughColor) return NotEnoughColor;
    return _commonSettings ? _commonSettings->NotEnoughColor : UICommonSettings::Default().NotEnoughColor;
}

void UIElementEnoughText::Set(std::string_view text, bool isEnough) {
    SetTextOnly(text);
    SetEnoughColor(isEnough);
}

void UIElementEnoughText::SetTextOnly(std::string_view text) { SetText(_text, text); }

void UIElementEnoughText::SetEnoughColor(bool isEnough) {
    // The verdict is kept even when there is no text to colour.
    IsEnough = isEnough;
    if (_text) _text->Color = ColorOf(isEnough);
}

void UIElementEnoughText::Describe(ComponentRecord<UIElementEnoughText>& record) {
    using Self = UIElementEnoughText;
    record.Fields<&Self::_text>();
    record.Field("_enoughColor", &Self::EnoughColor);
    record.Field("_overrideNotEnoughColor", &Self::OverrideNotEnoughColor);
    record.Field("_notEnoughColor", &Self::NotEnoughColor);
    record.Fields<&Self::_commonSettings>();
}

void UIElementAmount::LoadContents(int ownedAmount, int needAmount) {
    // Equal amounts are enough: 3 of 3 passes, 2 of 3 does not.
    ShowText(ToStringInCommaStyle(ownedAmount), ownedAmount >= needAmount);
}

void UIElementAmount::LoadContentsForNeedAmount(int ownedAmount, int needAmount, OwnedCount ownedCount) {
    const std::string need = ToStringInCommaStyle(needAmount);
    const bool isOwnedHidden = ownedCount == OwnedCount::Hidden;
    ShowText(isOwnedHidden ? need : ToStringInCommaStyle(ownedAmount) + "/" + need, ownedAmount >= needAmount);
}

void UIElementAmount::ShowText(const std::string& countText, bool isEnough) {
    // HideContents may have switched the text off, so each new amount switches it on again.
    Text->Owner().SetActive(true);
    Text->Text = Prefix + countText;
    SetEnoughColor(isEnough);
}

void UIElementAmount::HideContents() { Text->Owner().SetActive(false); }

void UIElementAmount::SetEnoughColor() { Text->Color = ColorOf(true); }

void UIElementAmount::SetNotEnoughColor() { Text->Color = ColorOf(false); }

void UIElementAmount::SetEnoughColor(bool isEnough) {
    if (!keepColor) Text->Color = ColorOf(isEnough);
}

void UIElementAmount::ManipulateFormat(const std::function<std::string(const std::string&)>& formatAction) {
    // Works on the finished text, prefix included, and lasts until the next amount is shown.
    Text->Text = formatAction(Text->Text);
}

void UIElementAmount::Describe(ComponentRecord<UIElementAmount>& record) {
    using Self = UIElementAmount;
    // Here the colours are recorded under their member names, without the underscores used for
    // UIElementEnoughText, so the records of the two are not interchangeable.
    record.Fields<&Self::Text, &Self::Prefix, &Self::keepColor, &Self::EnoughColor, &Self::OverrideNotEnoughColor,
                  &Self::NotEnoughColor, &Self::_commonSettings>();
}

namespace {
const RegisterComponent<UIElementEnoughText> registeredUIElementEnoughText;
const RegisterComponent<UIElementAmount> registeredUIElementAmount;
}

}
