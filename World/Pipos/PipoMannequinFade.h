#pragma once

#include <optional>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "World/Pipos/PipoMaterialSet.h"

namespace Nimb::Game {

class PipoMannequinFade;

// The building that a Pipo stands in, which takes the Pipo along when it fades. A component on the Pipo's parent.
struct IPipoFadeOwner {
    virtual ~IPipoFadeOwner() = default;
    // Once for each, however often it is called.
    virtual void RegisterPipoFade(PipoMannequinFade& fade) = 0;
    // In the middle of its bottom. None while the building is still being made.
    virtual std::optional<Vector3> BottomCenter() const = 0;
};

// Lets a Pipo fade together with its building.
class PipoMannequinFade : public Component {
public:
    Handle<Material> FadePaletteMaterial;
    Handle<Material> FadeTextureMaterial;

    void SetAppearance(const PipoAppearanceAsset& appearance) { _appearance = appearance; }
    // Called by the building whenever that begins or ends.
    void UpdateRendererByFade(bool fade);

    void OnEnable() override { InitializeAsync(++_run); }
    void OnDisable() override { ++_run; }
    void OnDestroy() override;
    static void Describe(ComponentRecord<PipoMannequinFade>& record);

private:
    // Waits for looks and building.
    Task<> InitializeAsync(int run);

    Handle<PipoBaseSkeleton> _pipoBaseSkeleton;
    std::optional<PipoAppearanceAsset> _appearance;
    PipoMaterialSet _materialSet;
    MaterialPropertyBlock _materialProperty;
    bool _isReady = false;
    // Another number ends the waiting.
    int _run = 0;
};

}
