/*
 * Swaps the materials of registered renderers for counted copies and writes the light into those
 * copies. Registering raises the count of a source material, and unregistering lowers it by way of
 * the copy and puts the returned material on the renderer. Each registration therefore needs one
 * matching removal.
 */
#include "World/DayNight/Light/MaterialApplier.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Renderer.h"
#include "World/DayNight/Light/DayNightModelApplyUtils.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<DayNightModelMaterialApplier> registeredDayNightModelMaterialApplier;
}

Material& DayNightModelMaterialApplier::RegisterMaterial(const Material& source) {
    Material& copy = _materialCollection.IncreaseRefCount(source);
    // Set on the copy, so that renderers still using the source are not affected.
    copy.Keywords.Enable("USE_MATERIAL_SHA");
    return copy;
}

void DayNightModelMaterialApplier::RegisterSceneObject(const SceneObject& object) {
    for (Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        if (const Material* source = renderer->SharedMaterial())
            renderer->SetSharedMaterial(&RegisterMaterial(*source));
    }
}

void DayNightModelMaterialApplier::UnregisterSceneObject(const SceneObject& object) {
    for (Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        // The copy is what leads back to the original, so the renderer must still carry the
        // material it was given at registration.
        const Material* copy = renderer->SharedMaterial();
        renderer->SetSharedMaterial(_materialCollection.DecreaseRefCountWithInstanceMaterial(copy));
    }
}

void DayNightModelMaterialApplier::Apply(const DayNightModel& model) {
    DayNightModelApplyUtils::Apply(_materialCollection.ExposeInstanceMaterials(), model);
}

}
