#pragma once

#include <deque>
#include <optional>
#include <vector>

#include "Base/Geometry/Zone.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Protocol/CellSimple.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Asks what stands on the cells of zones, one zone after another.
class ZoneDispatcher : public Object {
public:
    struct Answer {
        GZone2 Zone;
        std::vector<Protocol::CellSimple> Cells;
    };

    explicit ZoneDispatcher(ICellSimpleRepo& cells) : _cells(cells) {}

    void RequestZone(const GZone2& zone);
    // Now, or when its turn comes.
    bool IsRequesting(const GZone2& zone) const;
    // Each answer once. A zone that could not be had is passed over.
    std::optional<Answer> TryDispatch();

private:
    struct Request {
        GZone2 Zone;
        Task<> End;
    };

    void Start(const GZone2& zone);

    ICellSimpleRepo& _cells;
    std::optional<Request> _current;
    std::deque<GZone2> _reserved;
};

}
