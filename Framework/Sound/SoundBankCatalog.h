#pragma once

#include <vector>

#include "Engine/Assets/TextAsset.h"
#include "Engine/Records/Record.h"
#include "Framework/Sound/Fwd.h"

namespace Nimb::Framework {

// The banks that a build brings along. The engine loads these by itself when the program starts, so nobody gets them
// from here to load them again.
class SoundBankCatalog : public Asset {
public:
    std::vector<Handle<TextAsset>> AssetBanks;

    std::vector<TextAsset*> GetAssetBank() const { return {}; }

    static void Describe(Record<SoundBankCatalog>& record);
};

}
