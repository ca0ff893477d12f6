#pragma once

#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Fwd.h"
#include "Features/Restoration/Fwd.h"
#include "Model/Records/Village/CleanRobots.h"

namespace Nimb::Game {

// A sign for each kind of work that robots do.
class CleanRobotWorkIconCatalog : public Asset {
public:
    // One of its own for work without a sign.
    Sprite* operator[](WorkStateType work) const;
    static void Describe(Record<CleanRobotWorkIconCatalog>& record);

private:
    struct Row {
        WorkStateType WorkType{};
        Handle<Sprite> Icon;

        static void Describe(Record<Row>& record);
    };

    std::vector<Row> _data;
    Handle<Sprite> _fallbackIcon;
};

}
