/*
 * Builds and reads the links by which a player, or one of his blueprints, attractions or play
 * maps, is passed on. On the way out Compress packs the bytes of an id and writes them in Base62,
 * and MakeLink puts the value behind the page address and the action name. On the way in
 * ParseActionType finds the action, and the Unpack functions split, decode and unpack the value
 * within the limits of DecompressBytes. The two ways must mirror each other, down to the alphabet
 * of Base62 and the underscore between two halves.
 */
#include "Features/Sharing/Links/DeepLinkParser.h"

#include <array>

#include "CorvishSDK/Core/ServerEndPoint.h"
#include "Data/Texts/Localization.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"
#include "Features/Sharing/Links/Base62.h"
#include "Protocol/Compression.h"

namespace Nimb::Game {

namespace {

// In lower case, because ParseActionType compares them with the lowered input; a name with a
// capital would never match.
constexpr std::string_view _profileActionType = "profile", _attractionActionType = "attraction",
                           _blueprintActionType = "blueprint", _playmapActionType = "playmap";
constexpr std::array actionNames{
    std::pair(_profileActionType, DeepLinkActionType::OpenProfile),
    std::pair(_attractionActionType, DeepLinkActionType::VisitAttraction),
    std::pair(_blueprintActionType, DeepLinkActionType::OpenBlueprint),
    std::pair(_playmapActionType, DeepLinkActionType::OpenPlayMap),
};

// A little more than the longest that a packer makes.
constexpr std::size_t longestValue = 400;
// In bytes after unpacking, not in letters: a Korean syllable takes three in UTF-8.
constexpr std::size_t longestText = 255;

std::string BaseLink(std::string_view kind) {
    const NimbLanguage language = Data::LanguageProvider::Get();
    if (language != NimbLanguage::En && language != NimbLanguage::Ko && language != NimbLanguage::Ja) {
        throw ArgumentOutOfRangeException("Links cannot be made in the language " + EnumName(language) + ".");
    }
    // For English and the kind profile this puts /en/profile behind the root of the links.
    return CorvishSDK::ServerEndPoint::Links() + "/" + std::string(GetISOCode(language, Hyphen::Without)) + "/" +
           std::string(kind);
}

// Escapes nothing, so the value may hold only signs that a query takes as they are, such as
// digits, letters and the underscore.
std::string MakeLink(const std::string& base, std::string_view action, const std::string& value) {
    return base + "?deep_link_action=" + std::string(action) + "&deep_link_value=" + value;
}

template <class Id>
std::string PackPair(const Mid& mid, const Id& id) {
    // The underscore is in neither alphabet of Base62, so the first one found marks the end of the
    // player.
    return DeepLinkParser::Compress(mid.Text()) + "_" + DeepLinkParser::Compress(id.GetValue());
}

template <class Id>
std::pair<Mid, Id> UnpackPair(std::string_view param) {
    const std::size_t line = param.find('_');
    if (line == std::string_view::npos) throw FormatException("The link names a player and nothing of his.");
    const Mid mid(DeepLinkParser::DecompressText(param.substr(0, line)));
    // The second half may not unpack to more than Guid::Size bytes; fewer are left for
    // Guid::FromBytes to judge. A further underscore in it fails as a foreign sign.
    return {mid, Id(Guid::FromBytes(DeepLinkParser::DecompressBytes(param.substr(line + 1), Guid::Size)))};
}

}

DeepLinkParameter::DeepLinkParameter(std::string_view action, std::string args)
    : DeepLinkParameter(DeepLinkParser::ParseActionType(action), std::move(args)) {}

namespace DeepLinkParser {

std::string ProfileBaseLink() { return BaseLink("profile"); }
std::string BlueprintBaseLink() { return BaseLink("blueprint"); }
std::string AttractionBaseLink() { return BaseLink("attraction"); }
std::string HelpBaseLink() { return BaseLink("help"); }
std::string PlayMapBaseLink() { return BaseLink("playmap"); }

std::string CreateProfileLink(const Mid& mid) {
    return MakeLink(ProfileBaseLink(), _profileActionType, PackProfileParam(mid));
}
std::string CreateBlueprintLink(const Mid& mid, const BlueprintGuid& blueprint) {
    return MakeLink(BlueprintBaseLink(), _blueprintActionType, PackBlueprintParam(mid, blueprint));
}
std::string CreateAttractionLink(const Mid& mid, const SegmentGuid& segment) {
    return MakeLink(AttractionBaseLink(), _attractionActionType, PackAttractionParam(mid, segment));
}
// Differs from the attraction link only in its page. Action and value are the same, so
// UnpackAttractionParam reads both.
std::string CreateHelpLink(const Mid& mid, const SegmentGuid& segment) {
    return MakeLink(HelpBaseLink(), _attractionActionType, PackAttractionParam(mid, segment));
}
std::string CreatePlayMapLink(const Mid& mid, const PlayMapGuid& playMap) {
    return MakeLink(PlayMapBaseLink(), _playmapActionType, PackPlayMapParam(mid, playMap));
}

std::string PackProfileParam(const Mid& mid) { return Compress(mid.Text()); }
std::string PackBlueprintParam(const Mid& mid, const BlueprintGuid& blueprint) { return PackPair(mid, blueprint); }
std::string PackAttractionParam(const Mid& mid, const SegmentGuid& segment) { return PackPair(mid, segment); }
std::string PackPlayMapParam(const Mid& mid, const PlayMapGuid& playMap) { return PackPair(mid, playMap); }

Mid UnpackProfileParam(std::string_view param) { return Mid(DecompressText(param)); }
std::pair<Mid, BlueprintGuid> UnpackBlueprintParam(std::string_view param) { return UnpackPair<BlueprintGuid>(param); }
std::pair<Mid, SegmentGuid> UnpackAttractionParam(std::string_view param) { return UnpackPair<SegmentGuid>(param); }
std::pair<Mid, PlayMapGuid> UnpackPlayMapParam(std::string_view param) { return UnpackPair<PlayMapGuid>(param); }

DeepLinkActionType ParseActionType(std::string_view action) {
    // So Profile and PLAYMAP are found as well.
    const std::string lower = ToLower(action);
    for (const auto& [name, type] : actionNames) {
        if (name == lower) return type;
    }
    throw ArgumentOutOfRangeException(std::string(action));
}

std::string Compress(std::string_view text) {
    const std::span bytes(reinterpret_cast<const std::uint8_t*>(text.data()), text.size());
    return Base62::ToBase62(Protocol::Compress(bytes));
}

std::string Compress(const Guid& guid) { return Base62::ToBase62(Protocol::Compress(guid.Bytes())); }

std::string DecompressText(std::string_view base62) {
    const std::vector<std::uint8_t> bytes = DecompressBytes(base62, longestText);
    std::string text(bytes.begin(), bytes.end());
    // Such a text would break the request that carries it.
    if (!IsValidUtf8(text)) throw FormatException("The link holds no text.");
    return text;
}

std::vector<std::uint8_t> DecompressBytes(std::string_view base62, std::size_t maxLength) {
    // Stands before FromBase62, whose time grows by the square of the length. It counts signs, and
    // in a pair it applies to each half alone.
    if (base62.size() > longestValue) throw FormatException("The link is too long.");
    const std::vector<std::uint8_t> packed = Base62::FromBase62(base62);
    auto bytes = Protocol::TryDecompress({reinterpret_cast<const char*>(packed.data()), packed.size()});
    // A short value can unpack to a long text, so the length is checked again here: of the letter
    // a, 255 pass as a text and 256 do not.
    if (!bytes || bytes->size() > maxLength) {
        throw InvalidOperationException("잘못된 LZ4 데이터입니다. 딥링크가 깨졌을 가능성이 있습니다.");
    }
    return *std::move(bytes);
}

}

}
