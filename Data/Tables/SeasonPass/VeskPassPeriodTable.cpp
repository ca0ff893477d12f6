#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"

#include "Base/Types/TimeParsing.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void VeskPassPeriodInfo::VeskPassImageSet::Describe(Record<VeskPassImageSet>& record) {
    record.Field<&VeskPassImageSet::BeforeBuy>();
    record.Field<&VeskPassImageSet::DetailPopup>();
    record.Field<&VeskPassImageSet::Start>().With(TV::PatchDataFile("png"));
    record.Field<&VeskPassImageSet::BuyVeskPassReward>().With(TV::PatchDataFile("png"));
}

void VeskPassPeriodInfo::Describe(Record<VeskPassPeriodInfo>& record) {
    record.Field<&VeskPassPeriodInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&VeskPassPeriodInfo::MerchandiseKey>().With(TV::Unique(), TV::Required());
    record.Field("IAPCode", &VeskPassPeriodInfo::ProductId);
    record.Field<&VeskPassPeriodInfo::Title>();
    record.Field<&VeskPassPeriodInfo::StartTitle>();
    record.Field<&VeskPassPeriodInfo::RewardGroup>().With(TV::Required(),
                                                          TV::TableFieldRef<VeskPassRewardTable>("Group"));
    record.Field<&VeskPassPeriodInfo::StartDate>().With(TV::Required(), TV::DateTimeFormatted());
    record.Field<&VeskPassPeriodInfo::EndDate>().With(TV::Required(), TV::DateTimeFormatted());
    record.Field<&VeskPassPeriodInfo::PassImage>().With(TV::Required());
    record.Field<&VeskPassPeriodInfo::ReportName>().With(TV::Unique(), TV::Required());
}

const VeskPassPeriodInfo* VeskPassPeriodTable::TryGetVeskPassPeriodInfo(const MerchandiseKey& key) const {
    for (const VeskPassPeriodInfo& period : *this) {
        if (period.MerchandiseKey == key) return &period;
    }
    return nullptr;
}

bool VeskPassPeriodTable::ExistPeriod(DateTime time) const {
    const UtcTime now = ToUtcTime(time);
    return std::ranges::any_of(*this, [now](const VeskPassPeriodInfo& period) {
        return ToUtcTime(period.StartDate) <= now && now <= ToUtcTime(period.EndDate);
    });
}

VeskPassPeriodInfo VeskPassPeriodTable::CreateErrorInfo(VeskPassKey) {
    VeskPassPeriodInfo info;
    info.Key = VeskPassKey(99'999);
    info.MerchandiseKey = MerchandiseKey("Error");
    info.StartDate = info.EndDate = DateTime({9999, 12, 31, 23, 59, 59, 999}, DateTimeKind::Utc);
    return info;
}

const RegisterTable<VeskPassPeriodTable> registeredVeskPassPeriodTable("VeskPass_Period");

}
