/*
 * Finds the value that belongs to a selection state, for sprites, scales, colors and animator
 * triggers. The blocks differ only in the type of their values, so each hands its five fields to
 * one shared template, which does the choosing.
 */
#include "Framework/Looks/Selection/TransitionBlocks.h"

#include "Engine/Core/Errors.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Framework {

namespace {

// The five values share a type, so the compiler cannot tell if two are swapped: callers must keep
// to this order. The result refers to one of the arguments, which has to outlive it.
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
    // Reached only by a number cast to the enum that matches no state. Without a default case
    // above, compilers can warn when a new state is left out.
    throw ArgumentOutOfRangeException("state");
}

}

// Refers to a field of the block, so it is valid only as long as the block is.
const Handle<Sprite>& SpriteBlock::Of(SelectionState state) const {
    return Choose(state, NormalSprite, HighlightedSprite, PressedSprite, SelectedSprite, DisabledSprite);
}
void SpriteBlock::Describe(Record<SpriteBlock>& record) {
    using Self = SpriteBlock;
    record.Fields<&Self::NormalSprite, &Self::HighlightedSprite, &Self::PressedSprite, &Self::SelectedSprite,
                  &Self::DisabledSprite>();
}

Vector3 ScaleBlock::Of(SelectionState state) const {
    return Choose(state, NormalScale, HighlightedScale, PressedScale, SelectedScale, DisabledScale);
}
void ScaleBlock::Describe(Record<ScaleBlock>& record) {
    using Self = ScaleBlock;
    // The duration and the time flag are recorded too, though Of takes no account of them.
    record.Fields<&Self::NormalScale, &Self::HighlightedScale, &Self::PressedScale, &Self::SelectedScale,
                  &Self::DisabledScale, &Self::TransitionDuration, &Self::IgnoreTimeScale>();
}

Color ColorBlock::Of(SelectionState state) const {
    return Choose(state, NormalColor, HighlightedColor, PressedColor, SelectedColor, DisabledColor);
}
void ColorBlock::Describe(Record<ColorBlock>& record) {
    using Self = ColorBlock;
    record.Fields<&Self::NormalColor, &Self::HighlightedColor, &Self::PressedColor, &Self::SelectedColor,
                  &Self::DisabledColor, &Self::TransitionDuration, &Self::IgnoreTimeScale>();
}

const std::string& AnimatorBlock::Of(SelectionState state) const {
    return Choose(state, NormalTrigger, HighlightedTrigger, PressedTrigger, SelectedTrigger, DisabledTrigger);
}
void AnimatorBlock::Describe(Record<AnimatorBlock>& record) {
    using Self = AnimatorBlock;
    record.Fields<&Self::NormalTrigger, &Self::HighlightedTrigger, &Self::PressedTrigger, &Self::SelectedTrigger,
                  &Self::DisabledTrigger>();
}

}
