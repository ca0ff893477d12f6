/*
 * Describes what the cash shop sells over time: periodic merchandise with instant and daily
 * rewards, and memberships with rewards for accumulated payments. Smaller records are nested in
 * the larger ones and bring their own rules along. Rows point by key to mail presets, and
 * memberships also to the membership table, so those tables have to hold the keys used here.
 */
#include "Data/Tables/Shops/SubscriptionTables.h"

namespace Nimb::Data {

void DailyReward::Describe(Record<DailyReward>& record) {
    // The daily reward is tied to free crystals, while the instant reward of the same merchandise
    // is checked for paid crystals and block pieces.
    record.Field<&DailyReward::RewardItems>().With(TV::ContainsCurrency(ItemCurrencyType::FreeCrystal));
}

void MerchandisePeriodicInfo::Describe(Record<MerchandisePeriodicInfo>& record) {
    using Info = MerchandisePeriodicInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Field<&Info::Duration>().With(TV::PositiveNum(), TV::Required());
    record.Field("IAPCode", &Info::ProductId);
    record.Fields<&Info::Price>();
    // CheckType::Some is passed here, while the accumulated payment rewards name two currencies
    // and leave the check type at its default. Keep the difference when changing either.
    record.Field<&Info::InstantRewardItems>().With(
        TV::ContainsCurrency({ItemCurrencyType::PaidCrystal, ItemCurrencyType::BlockPiece}, TV::CheckType::Some),
        TV::Required());
    record.Field<&Info::DailyReward>().With(TV::Required());
    record.Field<&Info::ReportName>().With(TV::Required(), TV::Unique());
    // A mail preset is required for the daily reward; the two mail presets of a membership may be
    // left out.
    record.Field<&Info::DailyRewardSendMailKey>().With(TV::Required(), TV::TableKeyRef<MailPresetTable>());
}

void AccumulatedPaymentRewardInfo::Describe(Record<AccumulatedPaymentRewardInfo>& record) {
    using Self = AccumulatedPaymentRewardInfo;
    record.Field<&Self::AccumulatedPaymentCount>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::RewardItems>().With(
        TV::Required(), TV::ContainsCurrency({ItemCurrencyType::FreeCrystal, ItemCurrencyType::BlockPiece}));
}

void MerchandiseMembershipInfo::Describe(Record<MerchandiseMembershipInfo>& record) {
    using Info = MerchandiseMembershipInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Field<&Info::ReportName>().With(TV::Required(), TV::Unique());
    // Key names this piece of merchandise, MembershipKey the membership that it sells, so two
    // pieces can sell the same one.
    record.Field<&Info::MembershipKey>().With(TV::Required(), TV::TableKeyRef<MembershipTable>());
    record.Field<&Info::InstantRewardItems>().With(TV::ContainsCurrency(ItemCurrencyType::FreeCrystal), TV::Required());
    // The column name ends in Items, the member in Infos; the string has to follow the table.
    record.Field("AccumulatedPaymentRewardItems", &Info::AccumulatedPaymentRewardInfos).With(TV::Required());
    record.Field("IAPCode", &Info::ProductId);
    record.Fields<&Info::IsTrial>();
    // With IsTrial true the days must be given; with false the column may be missing.
    record.Field<&Info::TrialDay>().With(TV::RequiredIf(Where("IsTrial", "==", true)));
    record.Field("PurchasableCondition", &Info::PurchasableConditions);
    record.Field<&Info::InstantRewardMailPresetKey>().With(TV::TableKeyRef<MailPresetTable>());
    record.Field<&Info::AccumulatedPaymentRewardMailPresetKey>().With(TV::TableKeyRef<MailPresetTable>());
}

MerchandiseMembershipInfo MerchandiseMembershipTable::CreateErrorInfo(const MerchandiseMembershipKey&) {
    // Drops the given key. The two keys get different texts, "ERROR_KEY" and "ERROR", so a
    // comparison with one does not match the other.
    return {
        .Key = MerchandiseMembershipKey("ERROR_KEY"), .ReportName = "ERROR", .MembershipKey = MembershipKey("ERROR")};
}

const DeclareTable<MerchandisePeriodicTable> registeredMerchandisePeriodicTable("CashShop_MerchandisePeriodic");
const DeclareTable<MerchandiseMembershipTable> registeredMerchandiseMembershipTable("CashShop_MerchandiseMembership");

}
