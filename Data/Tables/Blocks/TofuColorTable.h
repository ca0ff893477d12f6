#pragma once

#include "Base/Types/BlockKeys.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

// The colour that a block has from afar, where it is drawn as a plain box.
struct TofuColor {
    Base::BlockKey BlockKey;
    int ColorIndex = 0;

    static void Describe(Record<TofuColor>& record);
};

struct TofuColorTable : Asset {
    // The first one of a block counts.
    std::vector<TofuColor> Colors;

    static void Describe(Record<TofuColorTable>& record);
};

}
