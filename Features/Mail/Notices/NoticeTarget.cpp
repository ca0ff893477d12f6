/*
 * Reads where the button of a notice leads. Parse splits the text into a type and JSON, and the
 * type chooses ReadUrl or ReadGuide. A missing colon, an unknown type and an exception while
 * reading all end in nullopt, of which only the exception is logged.
 */
#include "Features/Mail/Notices/NoticeTarget.h"

#include "Base/Records/CompositeKeys.h"
#include "Data/Texts/Localization.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::Game {

namespace {

using Rows = std::vector<std::vector<std::string>>;

std::optional<NoticeTarget> ReadUrl(const std::string& json) {
    // The first row in the player's language decides. With rows for "DE" and "EN", an "EN" player
    // skips the first and gets label and address of the second. If that address is empty, later
    // rows are not tried.
    for (const std::vector<std::string>& row : Json::Read<Rows>(json)) {
        URLAccessEntry entry(row);
        if (entry.Nation != Data::LanguageProvider::Get()) continue;
        if (entry.Address.empty()) return std::nullopt;
        return NoticeTarget{.Label = std::move(entry.Text), .UrlAddress = std::move(entry.Address)};
    }
    return std::nullopt;
}

std::optional<NoticeTarget> ReadGuide(const std::string& json) {
    auto guide = Json::Read<AcquisitionGuide>(json);
    // Label stays empty here, and a guide without entries counts as no target.
    return guide.empty() ? std::nullopt : std::optional(NoticeTarget{.AcquisitionGuide = std::move(guide)});
}

}

std::optional<NoticeTarget> NoticeTarget::Parse(std::string_view userExtra) {
    // Only the first colon splits, so those within an address stay in the JSON. In 'URL: [...]' it
    // is at index 3, which leaves "URL" as the type.
    const std::size_t colon = userExtra.find(':');
    if (colon == std::string_view::npos) return std::nullopt;
    const std::string_view type = Trim(userExtra.substr(0, colon));
    // Whoever writes notices may have an editor that improves quotes.
    const std::string json = Replace(Replace(Trim(userExtra.substr(colon + 1)), "“", "\""), "”", "\"");
    try {
        if (type == "URL") return ReadUrl(json);
        if (type == "AcquisitionGuide") return ReadGuide(json);
    } catch (const Exception& error) {
        Log::Error("[NoticeTarget] " + error.Message());
    }
    return std::nullopt;
}

}
