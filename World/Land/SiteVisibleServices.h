#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Entities/EntityManager.h"
#include "World/Land/Fwd.h"

// Each shows or hides one kind of thing on the sites of all villages.
namespace Nimb::Game {

// The ground and the borders of restricted areas.
class RestrictAreaVisibleService : public Object {
public:
    explicit RestrictAreaVisibleService(EntityManager& entities) : _entities(entities) {}
    void SetVisible(bool isVisible);

private:
    EntityManager& _entities;
};

// Props, and the dirt around sites that can be cleaned.
class SiteDecoVisibleService : public Object {
public:
    explicit SiteDecoVisibleService(EntityManager& entities) : _entities(entities) {}
    void SetVisible(bool isVisible);

private:
    EntityManager& _entities;
};

}
