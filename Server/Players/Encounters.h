#pragma once

#include <string>

#include "Base/Types/TimeValues.h"
#include "Saves.pb.h"
#include "Server/Fwd.h"

// Lists of other players with the time when they were met, liked or followed. The newest come last.
namespace Nimb::Server::Encounters {

using List = google::protobuf::RepeatedPtrField<Saves::Encounter>;

// Whoever comes or likes again before that does not count.
inline constexpr Milliseconds Pause = Seconds::_1Day;

// Null when there is none.
const Saves::Encounter* Find(const List& list, const std::string& mid);
// Null also when it was too long ago.
const Saves::Encounter* FindRecent(const List& list, const std::string& mid, UtcTime now);
// Moves somebody who is there already to the end.
void Add(List& list, const std::string& mid, UtcTime now);
void Remove(List& list, const std::string& mid);
void RemoveOld(List& list, UtcTime now);

}
