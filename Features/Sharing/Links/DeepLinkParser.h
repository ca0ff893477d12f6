#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Features/Sharing/Fwd.h"

// Links that lead into the game, to a player or to something of his. One version of the game opens what another has
// made, so nothing of their form may change.
namespace Nimb::Game {

enum class DeepLinkActionType { OpenProfile, VisitAttraction, OpenBlueprint, OpenPlayMap };

// What a link asks for.
struct DeepLinkParameter {
    // Throws an ArgumentOutOfRangeException for an unknown name.
    DeepLinkParameter(std::string_view action, std::string args);
    DeepLinkParameter(DeepLinkActionType action, std::string args) : Action(action), Args(std::move(args)) {}

    DeepLinkActionType Action;
    // Still packed.
    std::string Args;
};

namespace DeepLinkParser {

// Where links of each kind begin, in the player's language. There are such pages in English, Korean and Japanese; other
// languages throw an ArgumentOutOfRangeException.
std::string ProfileBaseLink();
std::string BlueprintBaseLink();
std::string AttractionBaseLink();
std::string HelpBaseLink();
std::string PlayMapBaseLink();

std::string CreateProfileLink(const Mid& mid);
std::string CreateBlueprintLink(const Mid& mid, const BlueprintGuid& blueprint);
std::string CreateAttractionLink(const Mid& mid, const SegmentGuid& segment);
// To an attraction that lacks blocks. It is opened like any other.
std::string CreateHelpLink(const Mid& mid, const SegmentGuid& segment);
std::string CreatePlayMapLink(const Mid& mid, const PlayMapGuid& playMap);

std::string PackProfileParam(const Mid& mid);
std::string PackBlueprintParam(const Mid& mid, const BlueprintGuid& blueprint);
std::string PackAttractionParam(const Mid& mid, const SegmentGuid& segment);
std::string PackPlayMapParam(const Mid& mid, const PlayMapGuid& playMap);

// Each throws an exception for a value that no packer has made: links come from strangers.
Mid UnpackProfileParam(std::string_view param);
std::pair<Mid, BlueprintGuid> UnpackBlueprintParam(std::string_view param);
std::pair<Mid, SegmentGuid> UnpackAttractionParam(std::string_view param);
std::pair<Mid, PlayMapGuid> UnpackPlayMapParam(std::string_view param);

DeepLinkActionType ParseActionType(std::string_view action);

std::string Compress(std::string_view text);
std::string Compress(const Guid& guid);
std::string DecompressText(std::string_view base62);
std::vector<std::uint8_t> DecompressBytes(std::string_view base62, std::size_t maxLength);

}

}
