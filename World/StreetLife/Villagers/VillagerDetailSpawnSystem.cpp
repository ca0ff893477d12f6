/*
 * Gives each villager a detailed body as soon as its appearance is loaded. OnUpdate marks the new
 * ones and starts a task for each, which loads, builds the body and replaces the mark with a
 * VillagerWithDetailComponent. Either component keeps a villager out of the query, so no second
 * body is begun. OnDestroy stops the tasks that still load and removes the bodies already made.
 */
#include "World/StreetLife/Villagers/VillagerDetailSpawnSystem.h"

#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Engine/Entities/World.h"
#include "Engine/Objects/Templates.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"
#include "World/StreetLife/Villagers/DetailEntity.h"
#include "World/StreetLife/Villagers/DetailParts.h"

namespace Nimb::Game {

VillagerDetailSpawnSystem::VillagerDetailSpawnSystem(Named<Transform, "WorldRoaming"> worldRoot,
                                                     const PerkPipoFashionTable& fashion,
                                                     const PipoAppearanceServiceCollection& appearances,
                                                     const PipoStreetDetailCatalog& catalog)
    : _worldRoot(worldRoot.target), _fashion(fashion), _appearances(appearances), _catalog(catalog) {}

void VillagerDetailSpawnSystem::OnCreate() {
    _villagersWithoutDetail = Query(
        With<const PipoVillagerComponent>().Without<VillagerWithDetailComponent, VillagerCreatingDetailComponent>());
}

void VillagerDetailSpawnSystem::OnUpdate() {
    // A copy of the list, as adding the component moves these villagers out of the query.
    const NativeArray<Entity> villagers = _villagersWithoutDetail.ToEntities();
    // First, so that each is begun only once, whatever becomes of it.
    Entities().AddComponent<VillagerCreatingDetailComponent>(villagers.Span());
    for (const Entity walker : villagers) {
        const PerkKey perkKey = Entities().GetComponent<PipoVillagerComponent>(walker).PerkKey;
        // Nobody waits for the task. It goes on by itself over later frames.
        CreateVillagerDetailEntity(walker, perkKey, _cancellation.Token());
    }
}

Task<> VillagerDetailSpawnSystem::CreateVillagerDetailEntity(Entity walker, PerkKey perkKey, CancellationToken token) {
    const PipoAppearanceAsset appearance =
        co_await _appearances.LoadAsync(_fashion[perkKey].GetAppearance(), PipoQuality::Low);
    // Much may have happened during the load. The token is asked first, so that after OnDestroy
    // the entities are not touched any more.
    if (token.IsRequested() || !Entities().Exists(walker)) co_return;
    const Entity detail = CreateDetailEntity(GetWorld(), walker, CreateBody(appearance));
    // Added before the mark is taken off, so that at no moment the villager has neither and is
    // found again.
    Entities().AddComponent(walker, VillagerWithDetailComponent{detail});
    Entities().RemoveComponent<VillagerCreatingDetailComponent>(walker);
    // Only now is there something to show at the most detailed level, so only now does the
    // walker's group include it.
    Entities().SetComponent(walker, RenderGroup{RenderMask::Detailed | RenderMask::MostDetailed});
}

SceneObject& VillagerDetailSpawnSystem::CreateBody(const PipoAppearanceAsset& appearance) const {
    SceneObject& body = Templates::Instantiate(*_catalog.VillagerDetailTemplate, _worldRoot.Get());
    // The template must have a PipoBaseSkeleton, for it is used without a check.
    auto& skeleton = *body.GetComponent<PipoBaseSkeleton>();
    skeleton.ApplyMaterials(appearance);
    for (const auto& part : appearance.IterateRuntimeActiveAssets()) {
        skeleton.AttachPart(part.Template.Get(), part.Type);
    }
    AttachParts(skeleton, appearance, *skeleton.MaterialSet().PaletteMaterial());
    return body;
}

void VillagerDetailSpawnSystem::OnDestroy() {
    // Comes first, so that a load which ends later builds no new body.
    _cancellation.CancelAndDispose();
    const EntityQuery detailed = Query(With<const VillagerWithDetailComponent, RenderGroup>());
    std::vector<Entity> details;
    // The bodies are only gathered here, as destroying them would change the chunks while they are
    // being walked through. The walkers live on and go back to the one level they still have a
    // figure for.
    detailed.ForEach([&details](const VillagerWithDetailComponent& detail, RenderGroup& group) {
        group.DefaultMask = RenderMask::Detailed;
        details.push_back(detail.Hybrid);
    });
    Entities().DestroyEntities(details);
    Entities().RemoveComponent<VillagerWithDetailComponent>(Query(With<const VillagerWithDetailComponent>()));
    Entities().RemoveComponent<VillagerCreatingDetailComponent>(Query(With<const VillagerCreatingDetailComponent>()));
}

}
