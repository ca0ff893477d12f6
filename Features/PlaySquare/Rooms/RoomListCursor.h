#pragma once

#include <memory>

#include "Features/PlaySquare/Fwd.h"
#include "Protocol/Fwd.h"

namespace Nimb::Game {

// Where the list of rooms goes on. Only the server looks inside.
class RoomListCursor {
public:
    using Page = std::shared_ptr<const Protocol::ProtoGetMultiModePlayRoomListRes>;
    using Cursor = Protocol::ProtoGetMultiModePlayRoomListCursor;

    void UpdateFromCursorData(Page page) { _last = std::move(page); }

    // Null at the beginning, and behind the last page.
    const Cursor* FullRoomCursor() const;
    const Cursor* RecentRoomCursor() const;
    bool IsEnd() const { return _last && !FullRoomCursor() && !RecentRoomCursor(); }

private:
    Page _last;
};

}
