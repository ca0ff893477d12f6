#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Base/Types/AcquisitionGuide.h"
#include "Features/Mail/Fwd.h"

namespace Nimb::Game {

// Where the button of a notice leads: to a page of the web, or to a place in the game.
struct NoticeTarget {
    // Empty where the place says what its button is called.
    std::string Label;
    std::string UrlAddress;
    Base::AcquisitionGuide AcquisitionGuide;

    // Reads how the makers of notices write it, such as 'URL: [["EN", "Read more", "https://..."]]' and
    // 'AcquisitionGuide: [["CashShopGroup", "DailyGift"]]'. Nothing for notices without a button, or whose button leads
    // nowhere in the player's language.
    static std::optional<NoticeTarget> Parse(std::string_view userExtra);
};

}
