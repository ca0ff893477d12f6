#pragma once

#include <vector>

#include "Engine/Core/Color.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Fwd.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Game {

// Each parameter of a rule has a colour, by its place in the rule. All of them read well on paper.
class PlayRuleTextColorSet : public Asset {
public:
    // Throws an IndexOutOfRangeException.
    Color operator[](int index) const;
    static void Describe(Record<PlayRuleTextColorSet>& record);

private:
    std::vector<Color> _colors{Color32(0x1F, 0x6F, 0xB2), Color32(0xA8, 0x54, 0x00), Color32(0x7B, 0x4B, 0xB7),
                               Color32(0x27, 0x73, 0x3F)};
};

}
