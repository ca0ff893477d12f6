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
    record.Field<&SpriteBlock::NormalSprite>();
    record.Field<&SpriteBlock::HighlightedSprite>();
    record.Field<&SpriteBlock::PressedSprite>();
    record.Field<&SpriteBlock::SelectedSprite>();
    record.Field<&SpriteBlock::DisabledSprite>();
}

Vector3 ScaleBlock::Of(SelectionState state) const {
    return Choose(state, NormalScale, HighlightedScale, PressedScale, SelectedScale, DisabledScale);
}
void ScaleBlock::Describe(Record<ScaleBlock>& record) {
    record.Field<&ScaleBlock::NormalScale>();
    record.Field<&ScaleBlock::HighlightedScale>();
    record.Field<&ScaleBlock::PressedScale>();
    record.Field<&ScaleBlock::SelectedScale>();
    record.Field<&ScaleBlock::DisabledScale>();
    record.Field<&ScaleBlock::TransitionDuration>();
    record.Field<&ScaleBlock::IgnoreTimeScale>();
}

Color ColorBlock::Of(SelectionState state) const {
    return Choose(state, NormalColor, HighlightedColor, PressedColor, SelectedColor, DisabledColor);
}
void ColorBlock::Describe(Record<ColorBlock>& record) {
    record.Field<&ColorBlock::NormalColor>();
    record.Field<&ColorBlock::HighlightedColor>();
    record.Field<&ColorBlock::PressedColor>();
    record.Field<&ColorBlock::SelectedColor>();
    record.Field<&ColorBlock::DisabledColor>();
    record.Field<&ColorBlock::TransitionDuration>();
    record.Field<&ColorBlock::IgnoreTimeScale>();
}

const std::string& AnimatorBlock::Of(SelectionState state) const {
    return Choose(state, NormalTrigger, HighlightedTrigger, PressedTrigger, SelectedTrigger, DisabledTrigger);
}
void AnimatorBlock::Describe(Record<AnimatorBlock>& record) {
    record.Field<&AnimatorBlock::NormalTrigger>();
    record.Field<&AnimatorBlock::HighlightedTrigger>();
    record.Field<&AnimatorBlock::PressedTrigger>();
    record.Field<&AnimatorBlock::SelectedTrigger>();
    record.Field<&AnimatorBlock::DisabledTrigger>();
}

}
