#pragma once

#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Framework/Sound/EventReference.h"

namespace Nimb::Game {

// What is heard while an attraction is celebrated. First comes the time before the ribbon is cut, then each tier of
// those that were built freely, and then each tier of those that followed a blueprint.
class AttractionBuildCompleteSoundCatalog : public Asset {
public:
    Guid GetBgmGuid(int index) const { return _bgmList.at(static_cast<std::size_t>(index)).Id(); }
    Guid GetSfxGuid(int index) const { return _curSfxList.at(static_cast<std::size_t>(index)).Id(); }
    static void Describe(Record<AttractionBuildCompleteSoundCatalog>& record);

private:
    std::vector<Framework::EventReference> _bgmList, _curSfxList;
};

}
