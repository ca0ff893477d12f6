/*
 * Photographs a dressed Pipo with a camera of its own that draws into a square texture. A photo
 * goes through three steps: the object is made active, Dress puts on the looks and the light, and
 * Capture renders, reads the pixels back and makes the object inactive again. The asynchronous way
 * also sets a pose and waits for effects in between, so the booth is taken until its task ends and
 * must not be asked for another photo meanwhile.
 */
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

// What the pixel and those around it show, as far as they show anything.
Color32 MixAround(const Image& picture, int x, int y) {
    int red = 0, green = 0, blue = 0, alpha = 0;
    for (int row = std::max(y - 1, 0); row <= std::min(y + 1, picture.Height - 1); ++row) {
        for (int column = std::max(x - 1, 0); column <= std::min(x + 1, picture.Width - 1); ++column) {
            const Color32 pixel = picture.At(column, row);
            red += pixel.r, green += pixel.g, blue += pixel.b, alpha += pixel.a;
        }
    }
    // Over black, a half-transparent pixel is darkened by its own alpha, and dividing by the
    // summed alpha undoes that. Reds of 200 and 100 with alphas of 255 and 128 give 300 * 255 /
    // 383 = 199. The limit of 255 keeps the result within a byte.
    const auto share = [alpha](int sum) { return static_cast<std::uint8_t>(std::min(sum * 255 / alpha, 255)); };
    // With an alpha of 0 the shares are never computed, which avoids a division by zero. The pixel
    // keeps its own alpha, so the outline does not grow.
    return alpha == 0 ? Color32{0, 0, 0, 0} : Color32{share(red), share(green), share(blue), picture.At(x, y).a};
}

// The black behind the Pipo would show as a dark line around it.
Image WithoutDarkEdges(const Image& picture) {
    Image clean = picture;
    for (int y = 0; y < picture.Height; ++y) {
        for (int x = 0; x < picture.Width; ++x) {
            // Reads come from the untouched picture and writes go to the copy, so a mended pixel
            // does not colour its neighbours. Opaque pixels stay as they are.
            if (picture.At(x, y).a < 255) clean.At(x, y) = MixAround(picture, x, y);
        }
    }
    return clean;
}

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
        // The speed is still 0 from the last photo of this kind, so it is set back before the
        // animation moves. Frame 30 is 30 / 60 = 0.5 seconds in. Stopping again holds the pose
        // while the effects load.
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
    // The renderers are collected after the looks are applied, so that those that came with the
    // looks are lit too.
    for (auto* renderer : _pipo->Owner().GetComponentsInChildren<ICustomLightRenderer>()) {
        renderer->ApplyLighting(lighting);
    }
}

CustomLighting PipoPhotoBooth::CalculateCustomLighting() const {
    // Needs a provider, which Dress makes sure of before it calls. The post processor may be
    // missing.
    DayNightModel model = _dayNightModelProvider->Get(0);
    if (_dayNightModelPostProcessor) _dayNightModelPostProcessor->Process(model);
    return model.ToCustomLighting();
}

Owned<Texture2D> PipoPhotoBooth::Capture() {
    _camera->Render();
    // The rendered picture is already in the target, so the Pipo can be undressed before the
    // pixels are read.
    _pipo->Clear();
    auto photo = MakeOwned<Texture2D>(_size, _size);
    // ReadPixels takes from the active target, so ours has to be set first and is let go right
    // after.
    Graphics::SetActiveTarget(_target.get());
    photo->ReadPixels({0, 0, static_cast<float>(_size), static_cast<float>(_size)}, 0, 0);
    Graphics::SetActiveTarget(nullptr);
    photo->SetPixels(WithoutDarkEdges(photo->Pixels()));
    Owner().SetActive(false);
    return photo;
}

void PipoPhotoBooth::Describe(ComponentRecord<PipoPhotoBooth>& record) {
    using Self = PipoPhotoBooth;
    record.Fields<&Self::_camera, &Self::_pipo, &Self::_size, &Self::_dayNightModelProvider,
                  &Self::_dayNightModelPostProcessor>();
}

}
