#pragma once

#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

enum class CleanType { ResourceProp, Site, RestrictArea };
enum class LongTakeType { Start, Ing, Complete };

// How robots look on their way, at work and when they are done, for each kind of work on the land.
class CleanRobotSiteCleanLongTakeCatalog : public Asset {
public:
    // That of any work where the kind has none of its own.
    const Handle<SceneObject>& GetLongTake(CleanType cleanType, LongTakeType longTakeType) const;
    static void Describe(Record<CleanRobotSiteCleanLongTakeCatalog>& record);

private:
    struct Row {
        CleanType WorkType{};
        Handle<SceneObject> Start, Ing, Complete;

        static void Describe(Record<Row>& record);
    };

    std::vector<Row> _data;
    Row _fallback;
};

}
