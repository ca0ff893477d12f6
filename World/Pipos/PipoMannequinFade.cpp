/*
 * Lends a skeleton a second set of materials while its building fades. Enabling starts a wait for
 * both the looks and the building's position; then the set is made and the building is told. From
 * there the building drives UpdateRendererByFade, which swaps between the fading and the usual
 * materials.
 */
#include "World/Pipos/PipoMannequinFade.h"

#include "Engine/Tasks/Await.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PipoMannequinFade> registeredPipoMannequinFade;
}

Task<> PipoMannequinFade::InitializeAsync(int run) {
    // A wait ends when its number is out of date. Enabling starts run 1, disabling makes the
    // number 2 and enabling again starts run 3, so the first wait cannot finish beside the new
    // one.
    const auto isOver = [&] { return !IsAlive() || run != _run; };
    while (!isOver() && !_appearance) co_await NextFrame();
    if (isOver()) co_return;
    auto* building = GetTransform().Parent() ? GetTransform().Parent()->GetComponent<IPipoFadeOwner>() : nullptr;
    // Both the owner and its centre may appear late, so they are asked for anew each frame.
    // Without a parent there is nothing to wait for.
    while (GetTransform().Parent() && (!building || !building->BottomCenter())) {
        co_await NextFrame();
        if (isOver()) co_return;
        if (const Transform* parent = GetTransform().Parent()) building = parent->GetComponent<IPipoFadeOwner>();
    }
    if (!building) co_return;
    // A set from an earlier time goes here, so nobody may show it any longer.
    if (_isReady) _pipoBaseSkeleton->UpdateRendererByMaterialSet();
    _materialSet = PipoMaterialSet::Instantiate(*FadeTextureMaterial, *FadePaletteMaterial);
    _materialSet.Apply(*_appearance);
    const Vector3 center = *building->BottomCenter();
    _materialProperty.SetVector("_SegmentCenter", {center.x, center.y, center.z, 1});
    // Set before registering, so that a building already fading can call back at once and get the
    // fading materials.
    _isReady = true;
    building->RegisterPipoFade(*this);
}

void PipoMannequinFade::UpdateRendererByFade(bool fade) {
    if (!_pipoBaseSkeleton) return;
    // A fade that comes before the set is ready shows the usual materials.
    if (fade && _isReady) {
        _pipoBaseSkeleton->UpdateRendererByMaterialSet(_materialSet, &_materialProperty);
    } else {
        _pipoBaseSkeleton->UpdateRendererByMaterialSet();
    }
}

void PipoMannequinFade::OnDestroy() {
    // The skeleton holds a pointer to the set in this component, so it must let go before the set
    // is destroyed.
    if (_isReady) UpdateRendererByFade(false);
}

void PipoMannequinFade::Describe(ComponentRecord<PipoMannequinFade>& record) {
    using Self = PipoMannequinFade;
    record.Field("FadePaletteMaterial", &Self::FadePaletteMaterial);
    record.Field("FadeTextureMaterial", &Self::FadeTextureMaterial);
    record.Field("_pipoBaseSkeleton", &Self::_pipoBaseSkeleton);
}

}
