/*
 * Pairs plain row types, which hold what one state looks like, with machines that apply such a row
 * to one kind of target. TargetFSM is given both types, and the machines add just the overrides
 * that write the values.
 */
#pragma once

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Looks/States/SimpleFSM.h"

// State machines of what a canvas shows.
namespace Nimb::Framework {

// A row starts at 0, which is fully transparent, until it is given another alpha.
struct AlphaState {
    float Alpha = 0;
    static void Describe(Record<AlphaState>& record);
};
// Shared by the machines for graphics, shadows and outlines. The field has the name of its type,
// hence Engine:: before the type.
struct ColorState {
    Engine::Color Color;
    static void Describe(Record<ColorState>& record);
};
struct GradientState {
    Color Color1, Color2;
    static void Describe(Record<GradientState>& record);
};
struct SpriteState {
    Handle<Engine::Sprite> Sprite;
    static void Describe(Record<SpriteState>& record);
};
struct TextureState {
    Handle<Engine::Texture> Texture;
    static void Describe(Record<TextureState>& record);
};

// The overrides are private, so they are reached through the base class and not called on this
// type directly.
class SimpleFSMCanvasGroupAlpha : public TargetFSM<AlphaState, CanvasGroup> {
    void Show(const StateDef& row) override;
    void Animate(const StateDef& row, float duration, Ease ease) override;
};

class SimpleFSMGraphicColor : public TargetFSM<ColorState, Graphic> {
    void Show(const StateDef& row) override;
    void Animate(const StateDef& row, float duration, Ease ease) override;
};

class SimpleFSMGradientColor : public TargetFSM<GradientState, GradientEffect> {
    void Show(const StateDef& row) override;
};

class SimpleFSMShadowColor : public TargetFSM<ColorState, ShadowEffect> {
    void Show(const StateDef& row) override;
};

// Has the same row and target types as SimpleFSMShadowColor, but can also fade to the colour.
class SimpleFSMOutlineEffectColor : public TargetFSM<ColorState, ShadowEffect> {
    void Show(const StateDef& row) override;
    void Animate(const StateDef& row, float duration, Ease ease) override;
};

class SimpleFSMImage : public TargetFSM<SpriteState, UIImage> {
    void Show(const StateDef& row) override;
};

// Takes the same rows as SimpleFSMImage; just the target type differs.
class SimpleFSMSlicedFilledImage : public TargetFSM<SpriteState, SlicedFilledImage> {
    void Show(const StateDef& row) override;
};

class SimpleFSMRawImage : public TargetFSM<TextureState, RawImage> {
    void Show(const StateDef& row) override;
};

}
