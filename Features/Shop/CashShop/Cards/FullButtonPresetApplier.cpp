/*
 * Gives a card its look from the presets listed on the component: a name picks one of them, and
 * the preset sets the gradient, the text colors and the card's width.
 */
#include "Features/Shop/CashShop/Cards/FullButtonPresetApplier.h"

#include <algorithm>

#include "Base/Numbers/Vectors.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<FullButtonPresetApplier> registeredFullButtonPresetApplier;
}

void FullButtonPresetApplier::Apply(const std::string& presetName) {
    const auto preset = std::ranges::find(_presets, presetName, &FullButtonPreset::Name);
    // The list must hold at least one preset, because front() of an empty vector is undefined
    // behavior.
    Apply(preset != _presets.end() ? *preset : _presets.front());
}

void FullButtonPresetApplier::Apply(const FullButtonPreset& preset) {
    _gradientBG->FirstColor = preset.TopColor;
    _gradientBG->SecondColor = preset.BottomColor;
    _titleText->Color = preset.TitleTextColor;
    _descText->Color = preset.DescTextColor;
    RectTransform& card = Owner().GetRectTransform();
    // The preset says nothing of the height, so the card keeps the one it has and only the width
    // is replaced.
    card.SetSize(WithX(card.Size(), preset.Width));
}

void FullButtonPresetApplier::Describe(ComponentRecord<FullButtonPresetApplier>& record) {
    using Self = FullButtonPresetApplier;
    record.Fields<&Self::_presets, &Self::_gradientBG, &Self::_titleText, &Self::_descText>();
}

void FullButtonPreset::Describe(Record<FullButtonPreset>& record) {
    using Self = FullButtonPreset;
    record.Fields<&Self::Name, &Self::TopColor, &Self::BottomColor, &Self::Width, &Self::TitleTextColor,
                  &Self::DescTextColor>();
}

}
