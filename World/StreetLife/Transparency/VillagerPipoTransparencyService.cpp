/*
 * Swaps the shaders of the villagers' materials for transparent ones and later puts the old ones
 * back. Activate notes the old looks in a list, SetAlpha works through that list, and Deactivate
 * empties it. Each villager adds two targets, so three villagers make six.
 */
#include "World/StreetLife/Transparency/VillagerPipoTransparencyService.h"

#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Pipos/VillagerSpawner.h"
#include "World/StreetLife/Villagers/VillagerFactory.h"

namespace Nimb::Game {

bool VillagerPipoTransparencyService::Activate() {
    if (std::exchange(_isActive, true)) return false;
    const Transform& root = _villagers.Root();
    for (int i = 0; i < root.ChildCount(); ++i) {
        const auto [parts, body] = VillagerSpawner::Parse(root.GetChild(i).Owner());
        Add(parts->SharedMaterial(), _catalog.PaletteTransparentShader());
        Add(body->SharedMaterial(), _catalog.TextureTransparentShader());
    }
    return true;
}

void VillagerPipoTransparencyService::Add(Material* material, Shader* transparentShader) {
    // The old shader and queue are noted before they are overwritten, since Deactivate restores
    // from nothing else.
    _targets.push_back({material, material->Shader, material->RenderQueue()});
    material->Shader = transparentShader;
    material->SetRenderQueue(TransparentQueue);
}

void VillagerPipoTransparencyService::Deactivate() {
    _isActive = false;
    // The list is emptied as it is taken, so a later call, such as the destructor's, has nothing
    // left to restore.
    for (const Target& target : std::exchange(_targets, {})) {
        // Villagers may have gone meanwhile, with their materials.
        if (!target.Material) continue;
        target.Material->Shader = target.Shader;
        target.Material->SetRenderQueue(target.RenderQueue);
    }
}

void VillagerPipoTransparencyService::SetAlpha(float alpha) const {
    for (const Target& target : _targets) {
        if (target.Material) target.Material->SetFloat(ShaderPropertyIds::Transparency, alpha);
    }
}

}
