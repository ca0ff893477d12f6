#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Protocol/Fwd.h"

// Play maps as the server and the downloaded files have them. The version is not carried. Equal maps give equal bytes.
namespace Nimb::Protocol {

// Throws a MissingObjectException when a rule has no condition, or a scene or a stock no rules.
ProtoMultiModePlayMapRule ToProto(const Base::PlayMapPacked& map);
// Throws a FormatException when a message lacks a part that every map has.
Base::PlayMapPacked FromProto(const ProtoMultiModePlayMapRule& message);

// The serialised message.
std::string ToBytes(const Base::PlayMapPacked& map);
// Throws a FormatException.
Base::PlayMapPacked ToPlayMap(std::string_view bytes);

}
