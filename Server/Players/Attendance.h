#pragma once

#include "Server/Fwd.h"

// The days on which players come during an event.
namespace Nimb::Server::Attendance {

// Whoever comes is there today, however long he was away.
void CountArrival(Caller& caller);
// Whoever stays is there on each day that begins meanwhile.
void CountDays(Caller& caller);

}
