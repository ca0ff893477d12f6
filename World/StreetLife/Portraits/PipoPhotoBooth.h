#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Task.h"
#include "World/DayNight/Fwd.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

class DayNightModelDynamicProvider;
class DayNightModelPostProcessor;

// Takes pictures of Pipos, apart from all else in the scene. Its object is only active meanwhile.
class PipoPhotoBooth : public Component {
public:
    Owned<Texture2D> TakePhoto(const PipoAppearanceAsset& looks);
    // Frozen at a frame of an animation, with all effects that belong to it.
    Task<Owned<Texture2D>> TakePhotoAsync(PipoAppearanceAsset looks, std::string animation, int frame);
    // That of the beginning of the day, whatever the time is.
    CustomLighting CalculateCustomLighting() const;

    void OnAwake() override;
    static void Describe(ComponentRecord<PipoPhotoBooth>& record);

private:
    void Dress(const PipoAppearanceAsset& looks);
    Owned<Texture2D> Capture();

    Handle<Camera> _camera;
    Handle<PipoBaseSkeleton> _pipo;
    // The width and height of the pictures.
    int _size = 256;
    Handle<DayNightModelDynamicProvider> _dayNightModelProvider;
    Handle<DayNightModelPostProcessor> _dayNightModelPostProcessor;
    Owned<RenderTexture> _target;
};

}
