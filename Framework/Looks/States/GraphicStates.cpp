/*
 * Applies the rows of several state machines to graphics: Show sets a value at once, Animate moves
 * to it with a tween. Where a machine has both, each begins by killing the tween still running, so
 * the latest state wins. The gradient, shadow and picture machines define just Show and start no
 * tweens here.
 */
#include "Framework/Looks/States/GraphicStates.h"

#include "Base/Interface/InterfaceTweens.h"

namespace Nimb::Framework {

void AlphaState::Describe(Record<AlphaState>& record) { record.Fields<&AlphaState::Alpha>(); }
void ColorState::Describe(Record<ColorState>& record) { record.Fields<&ColorState::Color>(); }
void GradientState::Describe(Record<GradientState>& record) {
    using Self = GradientState;
    record.Fields<&Self::Color1, &Self::Color2>();
}
void SpriteState::Describe(Record<SpriteState>& record) { record.Fields<&SpriteState::Sprite>(); }
void TextureState::Describe(Record<TextureState>& record) { record.Fields<&TextureState::Texture>(); }

void SimpleFSMCanvasGroupAlpha::Show(const StateDef& row) {
    // A running tween would overwrite the value at its next step.
    Tweens::Kill(*_target);
    _target->Alpha = row.Alpha;
}
void SimpleFSMCanvasGroupAlpha::Animate(const StateDef& row, float duration, Ease ease) {
    // Kills whatever tweens are bound to the canvas group, also those started elsewhere. The new
    // one sets out from the alpha reached so far.
    Tweens::Kill(*_target);
    TweenAlpha(*_target, row.Alpha, duration).SetEase(ease);
}

void SimpleFSMGraphicColor::Show(const StateDef& row) {
    Tweens::Kill(*_target);
    _target->Color = row.Color;
}
void SimpleFSMGraphicColor::Animate(const StateDef& row, float duration, Ease ease) {
    // As with alpha, the graphic itself is the key, so this clears the way for a single colour
    // tween.
    Tweens::Kill(*_target);
    TweenColor(*_target, row.Color, duration).SetEase(ease);
}

void SimpleFSMGradientColor::Show(const StateDef& row) {
    // Both colours are written together, so a row always replaces the whole gradient.
    _target->FirstColor = row.Color1;
    _target->SecondColor = row.Color2;
}

void SimpleFSMShadowColor::Show(const StateDef& row) { _target->EffectColor = row.Color; }

void SimpleFSMOutlineEffectColor::Show(const StateDef& row) {
    // The key is this component, not the effect, and has to match the SetTarget call in Animate;
    // otherwise the old tween would go on and undo the colour.
    Tweens::Kill(*this);
    _target->EffectColor = row.Color;
}
void SimpleFSMOutlineEffectColor::Animate(const StateDef& row, float duration, Ease ease) {
    Tweens::Kill(*this);
    // Belongs to this component, so that other tweens of the effect go on. It looks for the effect at each step, which
    // may be gone before.
    TweenValue<Color>([target = _target] { return target ? target->EffectColor : Color(); },
                      [target = _target](Color color) {
                          // The handle was copied into the function, so a later change of _target
                          // does not redirect a running tween.
                          if (target) target->EffectColor = color;
                      },
                      row.Color, duration)
        .SetTarget(*this)
        .SetEase(ease);
}

// Writes the override and leaves the image's own Sprite as it was.
void SimpleFSMImage::Show(const StateDef& row) { _target->OverrideSprite = row.Sprite; }
void SimpleFSMSlicedFilledImage::Show(const StateDef& row) { _target->OverrideSprite = row.Sprite; }
// Here the texture itself is replaced, so the former one is not kept by this class.
void SimpleFSMRawImage::Show(const StateDef& row) { _target->Texture = row.Texture; }

namespace {

const RegisterComponent<SimpleFSMCanvasGroupAlpha> registeredSimpleFSMCanvasGroupAlpha;
const RegisterComponent<SimpleFSMGraphicColor> registeredSimpleFSMGraphicColor;
const RegisterComponent<SimpleFSMGradientColor> registeredSimpleFSMGradientColor;
const RegisterComponent<SimpleFSMShadowColor> registeredSimpleFSMShadowColor;
const RegisterComponent<SimpleFSMOutlineEffectColor> registeredSimpleFSMOutlineEffectColor;
const RegisterComponent<SimpleFSMImage> registeredSimpleFSMImage;
const RegisterComponent<SimpleFSMSlicedFilledImage> registeredSimpleFSMSlicedFilledImage;
const RegisterComponent<SimpleFSMRawImage> registeredSimpleFSMRawImage;

}

}
