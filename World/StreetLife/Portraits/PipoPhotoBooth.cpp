#include "World/StreetLife/Portraits/PipoPhotoBooth.h"

#include "Engine/Objects/Layers.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/IfAlive.h"
#include "World/DayNight/Light/DayNightSystem.h"
#include "World/DayNight/Model/DayNightModelProviders.h"
#include "World/StreetLife/Effects/PipoVfxObjectSpawner.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PipoPhotoBooth> registeredPipoPhotoBooth;
}

void PipoPhotoBooth::OnAwake() {
    _pipo->Owner().Layer = RenderTextureLayer;
    _target = MakeOwned<RenderTexture>(RenderTextureDescription{.Width = _size, .Height = _size, .DepthBits = 24});
    _camera->TargetTexture = _target.get();
    // It only takes pictures when it is told to.
    _camera->SetEnabled(false);
}

Owned<Texture2D> PipoPhotoBooth::TakePhoto(const PipoAppearanceAsset& looks) {
    Owner().SetActive(true);
    Dress(looks);
    return Capture();
}

Task<Owned<Texture2D>> PipoPhotoBooth::TakePhotoAsync(PipoAppearanceAsset looks, std::string animation, int frame) {
    constexpr float framesPerSecond = 60;
    Owner().SetActive(true);
    Dress(looks);
    if (_pipo->Animator) {
        _pipo->Animator->Speed = 1;
        _pipo->Animator->Play(animation);
        _pipo->Animator->Update(0);
        _pipo->Animator->Update(static_cast<float>(frame) / framesPerSecond);
        _pipo->Animator->Speed = 0;
    }
    if (auto* effects = _pipo->GetComponent<PipoVfxObjectSpawner>()) {
        co_await IfAlive(*this, effects->WaitForLoadComplete());
    }
    co_return Capture();
}

void PipoPhotoBooth::Dress(const PipoAppearanceAsset& looks) {
    _pipo->Initialize();
    _pipo->Clear();
    _pipo->ApplyAppearance(looks);
    if (!_dayNightModelProvider) return;
    const CustomLighting lighting = CalculateCustomLighting();
    for (auto* renderer : _pipo->Owner().GetComponentsInChildren<ICustomLightRenderer>()) {
        renderer->ApplyLighting(lighting);
    }
}

CustomLighting PipoPhotoBooth::CalculateCustomLighting() const {
    DayNightModel model = _dayNightModelProvider->Get(0);
    if (_dayNightModelPostProcessor) _dayNightModelPostProcessor->Process(model);
    return model.ToCustomLighting();
}

Owned<Texture2D> PipoPhotoBooth::Capture() {
    _camera->Render();
    _pipo->Clear();
    auto photo = MakeOwned<Texture2D>(_size, _size);
    Graphics::SetActiveTarget(_target.get());
    photo->ReadPixels({0, 0, static_cast<float>(_size), static_cast<float>(_size)}, 0, 0);
    Graphics::SetActiveTarget(nullptr);
    Owner().SetActive(false);
    return photo;
}

void PipoPhotoBooth::Describe(ComponentRecord<PipoPhotoBooth>& record) {
    record.Field<&PipoPhotoBooth::_camera>();
    record.Field<&PipoPhotoBooth::_pipo>();
    record.Field<&PipoPhotoBooth::_size>();
    record.Field<&PipoPhotoBooth::_dayNightModelProvider>();
    record.Field<&PipoPhotoBooth::_dayNightModelPostProcessor>();
}

}
