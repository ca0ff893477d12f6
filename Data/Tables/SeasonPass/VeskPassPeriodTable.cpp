/*
 * Describes the periods in which the pass is sold and finds them by merchandise key or by time.
 * Both searches go through the rows one by one, since the dictionary of the base is keyed by
 * VeskPassKey.
 */
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"

#include "Base/Types/TimeParsing.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void VeskPassPeriodInfo::VeskPassImageSet::Describe(Record<VeskPassImageSet>& record) {
    using Self = VeskPassImageSet;
    record.Fields<&Self::BeforeBuy, &Self::DetailPopup>();
    record.Field<&Self::Start>().With(TV::PatchDataFile("png"));
    record.Field<&Self::BuyVeskPassReward>().With(TV::PatchDataFile("png"));
}

void VeskPassPeriodInfo::Describe(Record<VeskPassPeriodInfo>& record) {
    using Self = VeskPassPeriodInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Field<&Self::MerchandiseKey>().With(TV::Unique(), TV::Required());
    record.Field("IAPCode", &Self::ProductId);
    record.Fields<&Self::Title, &Self::StartTitle>();
    // Refers to the Group column and not to a key, because a group spans many reward rows.
    record.Field<&Self::RewardGroup>().With(TV::Required(), TV::TableFieldRef<VeskPassRewardTable>("Group"));
    record.Field<&Self::StartDate>().With(TV::Required(), TV::DateTimeFormatted());
    record.Field<&Self::EndDate>().With(TV::Required(), TV::DateTimeFormatted());
    record.Field<&Self::PassImage>().With(TV::Required());
    record.Field<&Self::ReportName>().With(TV::Unique(), TV::Required());
}

const VeskPassPeriodInfo* VeskPassPeriodTable::TryGetVeskPassPeriodInfo(const MerchandiseKey& key) const {
    for (const VeskPassPeriodInfo& period : *this) {
        // MerchandiseKey carries a Unique rule, so in a table that keeps its rules the first match
        // is the only one.
        if (period.MerchandiseKey == key) return &period;
    }
    return nullptr;
}

bool VeskPassPeriodTable::ExistPeriod(DateTime time) const {
    // Both sides are converted to UTC, so that dates given in different kinds of time are compared
    // on one scale.
    const UtcTime now = ToUtcTime(time);
    return std::ranges::any_of(*this, [now](const VeskPassPeriodInfo& period) {
        return ToUtcTime(period.StartDate) <= now && now <= ToUtcTime(period.EndDate);
    });
}

// The requested key is ignored, so the row carries the same 99999 whichever key was missing.
VeskPassPeriodInfo VeskPassPeriodTable::CreateErrorInfo(VeskPassKey) {
    VeskPassPeriodInfo info;
    info.Key = VeskPassKey(99'999);
    info.MerchandiseKey = MerchandiseKey("Error");
    // Start and end fall on the same last millisecond of the year 9999, so the made-up period is
    // not running at any ordinary time.
    info.StartDate = info.EndDate = DateTime({9999, 12, 31, 23, 59, 59, 999}, DateTimeKind::Utc);
    return info;
}

const RegisterTable<VeskPassPeriodTable> registeredVeskPassPeriodTable("VeskPass_Period");

}
