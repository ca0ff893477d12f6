#pragma once

#include "Data/Tables/Cities/CityTourTables.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Rendering/Sprite.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Game {

// What the boxes of a tour look like. A kind that cannot be loaded is missing.
class CityTourBoxCatalog : public Object {
public:
    // On the maps. May stay empty.
    Handle<Sprite> Icon;
    // Those that stand in the village, and those in the film that opens them.
    Dictionary<CityTourRewardTier, Handle<CityTourBoxRewardInteractionBehaviour>> PlacedTemplates;
    Dictionary<CityTourRewardTier, Handle<SceneObject>> UITemplates;

    explicit CityTourBoxCatalog(CityTourBoxDesignInfo info) : _info(std::move(info)) {}

    // Before the tour, so that nobody waits for a box later.
    Task<> PreloadAllAsync();

private:
    CityTourBoxDesignInfo _info;
};

}
