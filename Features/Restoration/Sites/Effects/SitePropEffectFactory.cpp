/*
 * Lends out effect objects from pools, one pool for each blueprint name. The first request for a
 * blueprint builds an inactive master from its placements, and the pool gets its new objects as
 * copies of that master. Create and Destroy both go through KindOf, so an effect returns to the
 * pool it came from as long as the same key is given.
 */
#include "Features/Restoration/Sites/Effects/SitePropEffectFactory.h"

#include "Engine/Objects/Templates.h"
#include "World/Catalogs/SiteDecoBlueprints.h"

namespace Nimb::Game {

bool SitePropEffectFactory::HasEffect(const SitePropKey& key) const {
    return !_blueprints[key].EffectPlacements.empty();
}

SceneObject& SitePropEffectFactory::Create(const SitePropKey& key) { return KindOf(key).Pool.Borrow(&_root); }

void SitePropEffectFactory::Destroy(const SitePropKey& key, SceneObject& effect) { KindOf(key).Pool.Return(effect); }

const SitePropEffectFactory::Kind& SitePropEffectFactory::KindOf(const SitePropKey& key) {
    const SiteDecoBlueprint& blueprint = _blueprints[key];
    // Two keys whose blueprints share a name share a master, which bears the name of the key that
    // came first.
    const auto known = _kinds.find(blueprint.Name);
    if (known != _kinds.end()) return known->second;
    const Handle master(CreateMaster(key, blueprint));
    const auto copy = [master](Transform* parent) -> SceneObject& {
        SceneObject& effect = Templates::Instantiate(*master, parent);
        // The master is inactive, and so would be its copy.
        effect.SetActive(true);
        return effect;
    };
    return _kinds.emplace(blueprint.Name, Kind{master, SceneObjectPool<SceneObject>(copy)}).first->second;
}

SceneObject& SitePropEffectFactory::CreateMaster(const SitePropKey& key, const SiteDecoBlueprint& blueprint) const {
    SceneObject& master = SceneObject::Create(key.PropKey.ToString() + "/" + key.SiteGroupIndex.ToString(), &_root);
    master.SetActive(false);
    for (const DecoPlacement& placement : blueprint.EffectPlacements) {
        const auto& original = blueprint.Templates.at(static_cast<std::size_t>(placement.TemplateIndex));
        Transform& part = Templates::Instantiate(*original, &master.GetTransform()).GetTransform();
        part.SetLocalPosition(placement.LocalPosition);
        part.SetLocalRotation(placement.LocalRotation);
        part.SetLocalScale(placement.LocalScale);
    }
    return master;
}

}
