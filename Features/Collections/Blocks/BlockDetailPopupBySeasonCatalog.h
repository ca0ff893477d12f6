/*
 * Holds one season's background colours as an asset; UIBlockDetailPresenter loads it by season and
 * applies the three BlockDetail colours, not the two BlockList ones.
 */
#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

// The colours of a season, behind its blocks.
class BlockDetailPopupBySeasonCatalog : public Engine::Asset {
public:
    Engine::Color BlockDetailBgColor, BlockDetailBgGradationColor1, BlockDetailBgGradationColor2;
    Engine::Color BlockListBgGradationColor1, BlockListBgGradationColor2;

    static void Describe(Engine::Record<BlockDetailPopupBySeasonCatalog>& record);
};

}
