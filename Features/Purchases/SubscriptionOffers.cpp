/*
 * Turns the offers of a subscription into what the player reads: when paying begins, and the
 * regular price. One offer is chosen, its last price counts as the regular one, and the period of
 * its first price tells how long the start lasts.
 */
#include "Features/Purchases/SubscriptionOffers.h"

#include <algorithm>

#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Core/Text.h"

namespace Nimb::Game::SubscriptionOffers {

namespace {

// Such as "P7D".
std::string DescribePeriod(const std::string& period, const TextRepo& texts) {
    const auto describe = [&](const TextKey& key, int count) {
        return Data::TextRepoUtils::Format(texts, key, std::to_string(count));
    };
    // Drops the first and the last character, so "P7D" gives the count 7 and the unit 'D'. Without
    // a count the switch gets 0 and the text shows "-".
    const auto count = period.size() > 2 ? ParseInt(period.substr(1, period.size() - 2)) : std::nullopt;
    switch (count ? period.back() : 0) {
        case 'D': return describe(MembershipTextKeys::PayAfterNDaysFormat, *count);
        // Weeks are told in days and years in months: "P2W" gives 14 days, "P1Y" gives 12 months.
        case 'W': return describe(MembershipTextKeys::PayAfterNDaysFormat, *count * 7);
        case 'M': return describe(MembershipTextKeys::PayAfterNMonthsFormat, *count);
        case 'Y': return describe(MembershipTextKeys::PayAfterNMonthsFormat, *count * 12);
        default: return Data::TextRepoUtils::Format(texts, MembershipTextKeys::PayAfterNDaysFormat, "-");
    }
}

}

const Billing::GoogleOfferDetail* Choose(const Billing::Subscription& subscription) {
    const auto& offers = subscription.googleOfferDetails;
    if (offers.empty()) return nullptr;
    const auto special = std::ranges::find_if(offers, [](const auto& offer) { return !offer.offerId.empty(); });
    return special == offers.end() ? &offers.front() : &*special;
}

const Billing::PriceInfo* RegularPrice(const Billing::Subscription& subscription) {
    const Billing::GoogleOfferDetail* offer = Choose(subscription);
    // The pointer leads into the subscription and is good only as long as that lives.
    return offer && !offer->prices.empty() ? &offer->prices.back() : nullptr;
}

SubscriptionBillingInfo Describe(const Billing::Subscription* subscription,
                                 const std::optional<std::string>& fallbackPeriod, const TextRepo& texts) {
    const Billing::PriceInfo* price = subscription ? RegularPrice(*subscription) : nullptr;
    // Without a price the fallback period is not used either.
    if (!price) return {DescribePeriod("", texts), IInAppPurchaseService::UnknownPrice};
    // Choose cannot give null here, since RegularPrice has just found a price in the same offer.
    const auto& prices = Choose(*subscription)->prices;
    const std::string first = prices.size() > 1 ? prices.front().period : "";
    return {DescribePeriod(first.empty() ? fallbackPeriod.value_or("") : first, texts), price->priceString};
}

}
