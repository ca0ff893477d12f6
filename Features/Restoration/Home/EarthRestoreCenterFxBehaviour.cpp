/*
 * Draws the home from combined meshes under its own root, while the real building is kept hidden
 * by a count. The hide follows the component: it begins when the effect is enabled or gets its
 * building, and ends when it is disabled. PlayLevelUpAsync stops the blinking and plays the film,
 * during which ChangeMesh swaps the looks. The effect then destroys itself, and the building is
 * seen again.
 */
#include "Features/Restoration/Home/EarthRestoreCenterFxBehaviour.h"

#include "Base/Scenes/Directors.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Timelines/Director.h"
#include "Features/Restoration/Home/EarthRestoreCenterCatalog.h"
#include "World/Buildings/SegmentSceneObject.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<EarthRestoreCenterCatalog> registeredEarthRestoreCenterCatalog;
const RegisterComponent<EarthRestoreCenterFxBehaviour> registeredEarthRestoreCenterFxBehaviour;
}

void EarthRestoreCenterCatalog::Describe(Record<EarthRestoreCenterCatalog>& record) {
    record.Field("FxTemplate", &EarthRestoreCenterCatalog::FxTemplate);
}

void EarthRestoreCenterFxBehaviour::OnAwake() { _renderers = MeshRenderer4(*_buildingRoot); }

void EarthRestoreCenterFxBehaviour::SetSegmentSceneObject(SegmentSceneObject& home) {
    // The old building gets its count back before the new one is taken. A disabled effect only
    // remembers the building, and OnEnable hides it later.
    _hidden.Dispose();
    _segmentSceneObject = home;
    if (IsActiveAndEnabled()) Hide();
}

void EarthRestoreCenterFxBehaviour::Hide() {
    // OnEnable can come before any building was given.
    if (!_segmentSceneObject) return;
    _segmentSceneObject->IncreaseHideCount();
    // Pairs the one increase with one decrease. The handle is checked, since the building may have
    // been replaced before the hide ends.
    _hidden = Subscription([home = _segmentSceneObject] {
        if (home) home->DecreaseHideCount();
    });
}

void EarthRestoreCenterFxBehaviour::SetMeshes(const MeshCombineResult& current, const MeshCombineResult* next,
                                              Subscriptions borrowed) {
    _nextLevelMeshes = next;
    _borrowedMeshes = std::move(borrowed);
    Show(current);
}

void EarthRestoreCenterFxBehaviour::Show(const MeshCombineResult& meshes) {
    _renderers.Clear();
    for (const auto& [mesh, material] : meshes) {
        MeshRenderer& renderer = _renderers.AddMeshRenderer();
        renderer.GetComponent<MeshFilter>()->SharedMesh = mesh;
        renderer.SetSharedMaterial(material.Get());
    }
}

Task<> EarthRestoreCenterFxBehaviour::PlayLevelUpAsync(std::function<void()> onChangeMesh) {
    // Set before the film starts, because IsLevelingUp reads it. The director then hands a newly
    // built home to this effect instead of tearing the effect down.
    _onChangeMesh = std::move(onChangeMesh);
    _blinkDirector->Stop();
    co_await IfAlive(*this, PlayAsync(*_levelupDirector));
    Destroy(&Owner());
}

void EarthRestoreCenterFxBehaviour::ChangeMesh() {
    if (_nextLevelMeshes) Show(*_nextLevelMeshes);
    // Called unchecked, so PlayLevelUpAsync must have been given a function. It runs after the
    // swap, also when there was no next look.
    _onChangeMesh();
}

void EarthRestoreCenterFxBehaviour::Describe(ComponentRecord<EarthRestoreCenterFxBehaviour>& record) {
    using Self = EarthRestoreCenterFxBehaviour;
    record.Fields<&Self::_blinkDirector, &Self::_levelupDirector, &Self::_buildingRoot>();
    record.Operations<&Self::ChangeMesh>();
}

}
