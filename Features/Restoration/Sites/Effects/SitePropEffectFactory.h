#pragma once

#include <map>
#include <string>

#include "Base/Geometry/Site.h"
#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Injection/Argument.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// Makes what moves over wild sites, such as butterflies. Sites that look alike share it.
class SitePropEffectFactory : public Object {
public:
    SitePropEffectFactory(Named<Transform, "SitePropEffectRoot"> root, SiteDecoBlueprintRepo& blueprints)
        : _root(root), _blueprints(blueprints) {}

    bool HasEffect(const SitePropKey& key) const;
    SceneObject& Create(const SitePropKey& key);
    void Destroy(const SitePropKey& key, SceneObject& effect);

private:
    struct Kind {
        Handle<SceneObject> Master;
        SceneObjectPool<SceneObject> Pool;
    };

    const Kind& KindOf(const SitePropKey& key);
    SceneObject& CreateMaster(const SitePropKey& key, const SiteDecoBlueprint& blueprint) const;

    Transform& _root;
    SiteDecoBlueprintRepo& _blueprints;
    // By the names of their blueprints.
    std::map<std::string, Kind> _kinds;
};

}
