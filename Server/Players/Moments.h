#pragma once

#include "Base/Types/TimeValues.h"
#include "Server/Fwd.h"

namespace Nimb::Server::Moments {

// The clock may have been ahead while somebody played. What he did then counts as done now, or he would wait until that
// time is there again.
void LeaveTheFuture(Saves::Player& player, UtcTime now);

}
