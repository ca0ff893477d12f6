/*
 * Hands out a limited number of detailed bodies to the walkers nearest to the camera. Each update
 * finds the nearest walker without a body and, if it is close enough, gives it one; when the limit
 * is reached, the farthest body has to make room first. So at most one body is added and one
 * removed per update. Two marks hold the state: a bit in the walker's render mask, which the
 * searches read, and a tag on the body's entity, which the limit counts.
 */
#include "World/StreetLife/Walkers/StreetPipoLODSystem.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Entities/World.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Catalogs/PipoStreetDetailBuilder.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/PipoControlWorldSettings.h"
#include "World/Pipos/PipoStreetDetailSkeleton.h"
#include "World/StreetLife/Villagers/DetailEntity.h"
#include "World/StreetLife/Villagers/DetailParts.h"
#include "World/StreetLife/Walkers/PipoSpawnProperty.h"

namespace Nimb::Game {
namespace {

// At which the steps of the animation do not slide.
constexpr float animatedSpeed = 2.44f;

// The bit alone decides which of the two searches a walker belongs to, whether or not it has a
// body.
bool IsDetailed(const RenderGroup& group) { return Overlaps(group.DefaultMask, RenderMask::MostDetailed); }

}

StreetPipoLODSystem::StreetPipoLODSystem(const PipoStreetDetailCatalog& catalog, const PipoStreetDetailBuilder& builder,
                                         Named<Transform, "WorldRoaming"> worldRoot, const CameraArm& cameraArm,
                                         const PipoControlWorldSettings& settings,
                                         Optional<StreetPipoTextureCatalog> textures)
    : _catalog(catalog), _builder(builder), _worldRoot(worldRoot.target), _cameraArm(cameraArm), _settings(settings) {
    // In this case _overrideMaterial stays empty, and bodies keep the material of the template.
    if (!textures || !textures->Detail) return;
    const auto& skeleton = *catalog.Template->GetComponent<PipoStreetDetailSkeleton>();
    // A copy, so that the texture does not end up on the material that the template itself uses.
    // The template needs at least one base renderer for this.
    _overrideMaterial = MakeOwned<Material>(*skeleton.BaseRenderers.at(0)->SharedMaterial());
    _overrideMaterial->SetTexture(ShaderPropertyIds::Upper, textures->Detail.Get());
}

void StreetPipoLODSystem::OnCreate() {
    const auto walkers = [] { return With<const RenderBounds, const RenderGroup, const PedestrianComponent>(); };
    _details = Query(With<const DetailStreetPipoTagComponent>());
    // Stashed walkers are not given a body, but may still hold one from before, so the search for
    // the farthest includes them.
    _walkers = Query(walkers().Without<PipoVillagerComponent, StashedComponent>());
    _walkersAndStashed = Query(walkers().Without<PipoVillagerComponent>());
}

void StreetPipoLODSystem::OnUpdate() {
    const FoundWalker nearest = SearchNearestEntity();
    // An empty search gives Null. A walker exactly at the distance of the setting still gets a
    // body.
    if (nearest.Entity == Entity::Null || nearest.Distance > _settings.StreetPipoDetailDistance) return;
    // Say the limit is 2, bodies are at 5 and 12, and a walker without one is at 8: the one at 12
    // gives way. At the next update the farthest body is at 8 and the nearest candidate at 12, so
    // nothing changes. Equal distances do not swap either, or two walkers could trade the body
    // back and forth.
    if (_details.Count() >= _settings.MaxStreetPipoDetail) {
        const FoundWalker farthest = SearchFarthestEntity();
        if (farthest.Entity == Entity::Null || farthest.Distance <= nearest.Distance) return;
        RemoveDetail(farthest.Entity);
    }
    AddDetail(nearest.Entity);
}

StreetPipoLODSystem::FoundWalker StreetPipoLODSystem::SearchNearestEntity() const {
    const std::vector<FoundWalker> found = FindWalkers(_walkers, false);
    return found.empty() ? FoundWalker() : *std::ranges::min_element(found, {}, &FoundWalker::Distance);
}

StreetPipoLODSystem::FoundWalker StreetPipoLODSystem::SearchFarthestEntity() const {
    const std::vector<FoundWalker> found = FindWalkers(_walkersAndStashed, true);
    return found.empty() ? FoundWalker() : *std::ranges::max_element(found, {}, &FoundWalker::Distance);
}

std::vector<StreetPipoLODSystem::FoundWalker> StreetPipoLODSystem::FindWalkers(const EntityQuery& walkers,
                                                                               bool areDetailed) const {
    std::vector<FoundWalker> found;
    // The camera's position is taken once for the whole pass, so all distances compare. Height
    // does not count.
    walkers.ForEach(
        [&, center = _cameraArm.RootPosition()](Entity entity, const RenderBounds& bounds, const RenderGroup& group) {
            if (IsDetailed(group) == areDetailed) found.push_back({entity, (bounds.XZCenter() - center).Magnitude()});
        });
    return found;
}

// The bit goes first, since a walker can be marked and yet have no body; then there is no tagged
// child to find, and clearing the bit is all that is left to do.
void StreetPipoLODSystem::RemoveDetail(Entity walker) const {
    Entities().EditComponent<RenderGroup>(walker).DefaultMask &= ~RenderMask::MostDetailed;
    const auto* children = Entities().TryGetComponent<Child>(walker);
    if (!children) return;
    const auto detail = std::ranges::find_if(*children, [this](const Child& child) {
        return Entities().HasComponent<DetailStreetPipoTagComponent>(child.Value);
    });
    if (detail != children->end()) Entities().DestroyEntity(Entity(detail->Value));
}

// Bit and tag have to be set together: without the bit the walker would be found again as a
// candidate, and without the tag the body would neither count towards the limit nor be found by
// RemoveDetail.
void StreetPipoLODSystem::AddDetail(Entity walker) const {
    // First, so that one who cannot have a body does not keep it from the others.
    Entities().EditComponent<RenderGroup>(walker).DefaultMask |= RenderMask::MostDetailed;
    SceneObject& body = CreatePipoSceneObject(Entities().GetComponent<PedestrianAppearanceComponent>(walker),
                                              Entities().GetComponent<PedestrianComponent>(walker));
    const Entity detail = CreateDetailEntity(GetWorld(), walker, body);
    Entities().AddComponent<DetailStreetPipoTagComponent>(detail);
}

SceneObject& StreetPipoLODSystem::CreatePipoSceneObject(const PedestrianAppearanceComponent& appearance,
                                                        const PedestrianComponent& gait) const {
    const PipoAppearanceAsset looks = _builder.GetAppearanceAsset(appearance);
    SceneObject& body = Templates::Instantiate(*_catalog.Template, _worldRoot.Get());
    auto& skeleton = *body.GetComponent<PipoStreetDetailSkeleton>();
    if (_overrideMaterial) skeleton.SetSharedMaterialToBaseRenderers(*_overrideMaterial);
    skeleton.SetColors(looks.SkinColor, looks.HairColor);
    skeleton.SetTextureUv(Vector2{1, 1}, PipoSpawnProperty::DressCoordOf(appearance.DressIndex));
    // Parts get the skeleton's original palette material even where the base renderers carry the
    // override.
    AttachParts(skeleton, looks, *skeleton.OriginalPaletteMaterial);
    if (auto* animator = body.GetComponentInChildren<Animator>(Inactive::Included)) {
        // A walker with a speed of 1.22 sets the parameter to 0.5, so that slower people also step
        // more slowly.
        animator->SetFloat("Speed", gait.Speed / animatedSpeed);
    }
    skeleton.Apply();
    return body;
}

// Bodies and bits end together: a walker that kept the bit without a body would be passed over
// when candidates are searched.
void StreetPipoLODSystem::OnDestroy() {
    Entities().DestroyEntities(_details);
    Query(With<RenderGroup, const PedestrianComponent>().Without<StashedComponent>()).ForEach([](RenderGroup& group) {
        group.DefaultMask &= ~RenderMask::MostDetailed;
    });
}

}
