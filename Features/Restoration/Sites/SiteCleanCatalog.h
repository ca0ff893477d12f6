/*
 * Holds the scene objects shown during restoration: one bubble and one film for single sites, and
 * a film by type for restricted areas.
 */
#pragma once

#include "Base/Collections/SerializedDictionary.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Objects/EngineObject.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// What is seen while robots restore the land.
class SiteCleanCatalog : public Asset {
public:
    Handle<SceneObject> ResourceSiteBubble;
    Handle<SceneObject> ResourceSiteLongTake;
    SerializedDictionary<RestrictAreaType, Handle<SceneObject>> RestrictAreaLongTake;

    static void Describe(Record<SiteCleanCatalog>& record);
};

}
