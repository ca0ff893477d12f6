#include "Framework/Looks/Selection/TransitionBlocks.h"

#include "Engine/Core/Errors.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Framework {

namespace {

template <class T>
const T& Choose(SelectionState state, const T& normal, const T& highlighted, const T& pressed, const T& selected,
                const T& disabled) {
    switch (state) {
        case SelectionState::Normal: return normal;
        case SelectionState::Highlighted: return highlighted;
        case SelectionState::Pressed: return pressed;
        case SelectionState::Selected: return selected;
        case SelectionState::Disabled: return disabled;
    }
    throw ArgumentOutOfRangeException("state");
}

}

const Handle<Sprite>& SpriteBlock::Of(SelectionState state) const {
    return Choose(state, NormalSprite, HighlightedSprite, PressedSprite, SelectedSprite, DisabledSprite);
}
void SpriteBlock::Describe(Record<SpriteBlock>& record) {
    record.Field("NormalSprite", &SpriteBlock::NormalSprite);
    record.Field("HighlightedSprite", &SpriteBlock::HighlightedSprite);
    record.Field("PressedSprite", &SpriteBlock::PressedSprite);
    record.Field("SelectedSprite", &SpriteBlock::SelectedSprite);
    record.Field("DisabledSprite", &SpriteBlock::DisabledSprite);
}

Vector3 ScaleBlock::Of(SelectionState state) const {
    return Choose(state, NormalScale, HighlightedScale, PressedScale, SelectedScale, DisabledScale);
}
void ScaleBlock::Describe(Record<ScaleBlock>& record) {
    record.Field("NormalScale", &ScaleBlock::NormalScale);
    record.Field("HighlightedScale", &ScaleBlock::HighlightedScale);
    record.Field("PressedScale", &ScaleBlock::PressedScale);
    record.Field("SelectedScale", &ScaleBlock::SelectedScale);
    record.Field("DisabledScale", &ScaleBlock::DisabledScale);
    record.Field("TransitionDuration", &ScaleBlock::TransitionDuration);
    record.Field("IgnoreTimeScale", &ScaleBlock::IgnoreTimeScale);
}

Color ColorBlock::Of(SelectionState state) const {
    return Choose(state, NormalColor, HighlightedColor, PressedColor, SelectedColor, DisabledColor);
}
void ColorBlock::Describe(Record<ColorBlock>& record) {
    record.Field("NormalColor", &ColorBlock::NormalColor);
    record.Field("HighlightedColor", &ColorBlock::HighlightedColor);
    record.Field("PressedColor", &ColorBlock::PressedColor);
    record.Field("SelectedColor", &ColorBlock::SelectedColor);
    record.Field("DisabledColor", &ColorBlock::DisabledColor);
    record.Field("TransitionDuration", &ColorBlock::TransitionDuration);
    record.Field("IgnoreTimeScale", &ColorBlock::IgnoreTimeScale);
}

const std::string& AnimatorBlock::Of(SelectionState state) const {
    return Choose(state, NormalTrigger, HighlightedTrigger, PressedTrigger, SelectedTrigger, DisabledTrigger);
}
void AnimatorBlock::Describe(Record<AnimatorBlock>& record) {
    record.Field("NormalTrigger", &AnimatorBlock::NormalTrigger);
    record.Field("HighlightedTrigger", &AnimatorBlock::HighlightedTrigger);
    record.Field("PressedTrigger", &AnimatorBlock::PressedTrigger);
    record.Field("SelectedTrigger", &AnimatorBlock::SelectedTrigger);
    record.Field("DisabledTrigger", &AnimatorBlock::DisabledTrigger);
}

}
