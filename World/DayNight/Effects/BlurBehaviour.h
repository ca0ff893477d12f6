/*
 * Declares a blur for one camera's picture and the components that control it. BlurBehaviour does
 * the work and knows nothing of who sets its two public values. The tween classes share a base
 * that moves the factor over time and asks its subclass for the camera, while the animation class
 * copies its own fields into the blur on every update.
 */
#pragma once

#include "Engine/Rendering/DrawCommandList.h"
#include "Framework/Looks/CustomTweens/CustomTweens.h"
#include "World/DayNight/Fwd.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"

namespace Nimb::Game {

// Blurs the picture, which is drawn smaller for it.
class BlurBehaviour : public Component, public IPostProcess, public IPostProcessCommand, public IPostProcessSetting {
public:
    // The height of the picture at the full factor.
    float BlurResolution = 400;
    // From 0, which keeps the size of the picture, to 1, which gives it the height BlurResolution.
    // Half of it goes to the shader as the strength.
    float BlurFactor = 1;

    Vector2Int CalculatePreferredSize(int pixelWidth, int pixelHeight, float factor) const;
    RenderTargetSetting ApplySettings(RenderTargetSetting setting) override;
    RenderTexture* ApplyCommand(RenderTexture* source) override;

    void OnAwake() override;
    // Needs the applier that OnAwake finds or adds, so OnAwake has to come first.
    void OnEnable() override { _applier->AddPostprocess(*this, PostProcessType::Blur); }
    void OnDisable() override;

private:
    void RecordCommands(RenderTexture& source);

    Owned<Material> _material;
    DrawCommandList _commands{"Blur"};
    Handle<PostProcessApplier> _applier;
};

// Blurs what a camera sees, and back.
class CameraBlurTweenBehaviourBase : public CustomTweenBase {
public:
    // Leaves the blur on at _targetFactor when it ends; PlayBackward is what turns it off.
    void Play() override { BlurTo(0, _targetFactor); }
    void PlayBackward() override;
    // Always with what is to follow.
    void Complete(Callbacks) override { CustomTweenBase::Complete(Callbacks::Run); }

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<CameraBlurTweenBehaviourBase>& record);

protected:
    // Asked for in OnEnable, so the subclass must have its camera injected by then.
    virtual Engine::Camera& Camera() const = 0;

private:
    void BlurTo(float from, float to);

    float _targetFactor = 0.9f;
    float _targetResolution = 400;
    Ease _easeType = Ease::InOutCubic;
    // Sits on the camera's object, not on this one, and exists from OnEnable to OnDisable.
    Handle<BlurBehaviour> _blur;
};

// Of the camera that draws the pins over the world.
class PinCameraBlurTweenBehaviour : public CameraBlurTweenBehaviourBase {
public:
    static void Describe(ComponentRecord<PinCameraBlurTweenBehaviour>& record);

protected:
    Engine::Camera& Camera() const override { return *_camera; }

private:
    Named<Engine::Camera, "PinCamera"> _camera;
};

class WorldCameraBlurTweenBehaviour : public CameraBlurTweenBehaviourBase {
public:
    static void Describe(ComponentRecord<WorldCameraBlurTweenBehaviour>& record);

protected:
    Engine::Camera& Camera() const override { return *_camera; }

private:
    Named<Engine::Camera, "WorldCamera"> _camera;
};

// Blurs the world as an animation says.
class WorldCameraBlurAnimationBehaviour : public Component {
public:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<WorldCameraBlurAnimationBehaviour>& record);

private:
    // An animation changes these three fields, and OnUpdate carries them over to the blur.
    bool _enabled = false;
    float _factor = 0.9f;
    float _resolution = 400;
    Named<Engine::Camera, "WorldCamera"> _camera;
    Handle<BlurBehaviour> _blur;
};

}
