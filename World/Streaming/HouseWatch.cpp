/*
 * Polls once per frame until the focused cell has been answered and no detail work is left, or the
 * time runs out.
 */
#include "World/Streaming/HouseWatch.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/SceneUtils.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Buildings/Combining/SegmentCombineSystem.h"
#include "World/Streaming/CellStreamer.h"
#include "World/Streaming/FocusedCellProvider.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

bool HouseWatch::AreHousesThere() const {
    // A village that stands alone is there at once.
    if (!_worlds.CurrentWorldType()) return !_details->HasWork();
    // Looked up on each call. While no streamer is found, the houses count as not there.
    const auto* streamer = SceneUtils::FindRootObjectOfType<CellStreamer>();
    return streamer && streamer->IsAnswered(_coords.ToFloating(_focusedCell->Get())) && !_details->HasWork();
}

Task<> HouseWatch::WaitForHouses(double seconds) {
    if (_worlds.CurrentWorldType() == WorldType::Explore) co_return;
    // Held by the coroutine, so the haste ends with it, whether the houses came or the time ran
    // out.
    const Subscription haste = _details->BeginHaste();
    const double end = Time::RealNow() + seconds;
    // A building has no level of detail yet in its first frame.
    constexpr int quietFrames = 3;
    // The quiet frames must follow one another: there, there, not there counts 1, 2, 0 and begins
    // anew.
    for (int quiet = 0; quiet < quietFrames && Time::RealNow() < end; quiet = AreHousesThere() ? quiet + 1 : 0) {
        co_await NextFrame();
    }
}

}
