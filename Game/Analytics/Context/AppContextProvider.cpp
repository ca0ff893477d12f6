/*
 * Compares the player's records with what was last told and passes on the differences. Values flow
 * from ReadFields through UpdateFields to two receivers: the fields that go with logged events,
 * and a typed snapshot on the CorvishEventBus. _told remembers the last values and must agree with
 * the declared fields, because unchanged ones are skipped. InitAppContextFields has to run first,
 * since UpdateFields does nothing until the fields are declared. Later updates are set off by
 * marked transactions, a new game date and recharged time currencies.
 */
#include "Game/Analytics/Context/AppContextProvider.h"

#include "Base/Time/ClockUtils.h"
#include "Base/Types/Constants.h"
#include "Base/Types/CorvishLogContext.h"
#include "CorvishSDK/Account/CorvishEventBus.h"
#include "CorvishSDK/Core/State.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Text.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/System/Versions/VersionUtils.h"
#include "Game/Analytics/Events/BreadcrumbWrap.h"
#include "Game/Rules/Time/TimeCurrencyUpdateDaemon.h"
#include "Model/Records/RecordCollection.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

using NimbCommon::Shared::AppContext;

// Kept in CorvishSDK::State and not in the provider, so that the static InitAppContextFields and
// later providers see the same flag.
struct AppContextDeclaration {
    bool IsDone = false;
};

std::string Cut(std::string_view text, std::size_t length) { return Utf16Substring(text, 0, length); }

// In the order in which events tell them.
const CorvishSDK::JsonValue::Map& StartValues() {
    // The keys must cover those of ReadFields, because UpdateFields looks them up in _told, which
    // starts as a copy of this map.
    static const CorvishSDK::JsonValue::Map values{
        {"currentCoin", 0},    {"currentCrystal", 0},  {"currentGreenEssence", 0}, {"currentMultiPlayToken", 0},
        {"homeLevel", 0},      {"veskMasterLevel", 0}, {"creatorGrade", 0},        {"isMembershipSubscription", false},
        {"isVeskPass", false}, {"veskPassKey", 0},     {"seasonKey", ""},          {"nickname", ""},
        {"serialTag", ""},     {"resourceKey", ""}};
    return values;
}

void DeclareFields() {
    CorvishSDK::JsonValue::Map fields = StartValues();
    // Added to the copy and not to StartValues, because ReadFields does not supply it and the
    // constructor sets it on its own.
    fields.Add("isProvided", false);
    BreadcrumbWrap::Instance().SetAppContextFields(fields);
}

template <class T>
T Get(const CorvishSDK::JsonValue::Map& fields, const char* key) {
    // The kind must be the one the value is stored as: std::get does not convert, it throws.
    return std::get<T>(fields.At(key).Get());
}

}

AppContextProvider::AppContextProvider(const RecordCollection& records, TransactionNotifier& notifier,
                                       GlobalEventBus& globalEventBus, const SeasonTable& seasons,
                                       TimeCurrencyUpdateDaemon& timeCurrencies, const IClock& clock)
    : _records(records),
      _seasons(seasons),
      _clock(clock),
      _resourceKey(Cut(VersionUtils::TryGetDataVersion().value_or("N/A"), AppContext::RESOURCE_KEY_LEN)),
      _told(StartValues()) {
    // Somebody else may have played before.
    if (CorvishSDK::State<AppContextDeclaration>().IsDone) DeclareFields();
    // Has to follow the declaration, which sets this back to false. Declaring again also returns
    // the other fields to the values that _told starts with. Otherwise a level of 0 would count as
    // already told while the events still carried the previous player's level.
    BreadcrumbWrap::Instance().UpdateAppContext("isProvided", true);
    UpdateFields();
    _subscriptions += notifier.Subscribe([this](const auto& transaction) { HandleOnTransactionNotified(transaction); });
    // Season and membership are looked up by the clock, so they can change without a transaction.
    _subscriptions += globalEventBus.OnGameDatePassed.Subscribe([this](GameDate) { UpdateFields(); });
    _subscriptions += timeCurrencies.OnRecharged.Subscribe([this](TimeCurrencyType) { UpdateFields(); });
}

void AppContextProvider::InitAppContextFields() {
    // The exchange sets the flag and returns its old value, so a second call does not reset fields
    // that were updated in the meantime.
    if (!std::exchange(CorvishSDK::State<AppContextDeclaration>().IsDone, true)) DeclareFields();
}

std::string AppContextProvider::SeasonKey() const {
    const SeasonInfo* season = _seasons.TryGet(ClockUtils::Now(_clock));
    return season ? Cut(season->Key.Text(), AppContext::SEASON_KEY_LEN) : "";
}

bool AppContextProvider::IsMember() const {
    return !_records.MembershipRecord.GetBenefitAvailablePurchaseInfos(ClockUtils::Now(_clock)).empty();
}

// Reads the records as they are now. Note that currentCoin is filled from the wallet's BlockPiece.
// Texts are cut here already, so the events, _told and the snapshot share the same shortened form.
// A new key needs a start value too.
CorvishSDK::JsonValue::Map AppContextProvider::ReadFields() const {
    const UserRecord& user = _records.User;
    const WalletRecord& wallet = _records.Wallet;
    return {{"homeLevel", user.Level.GetValue()},
            {"veskMasterLevel", user.VeskMasterLevel.GetValue()},
            {"creatorGrade", static_cast<int>(user.Creator.Grade)},
            {"veskPassKey", _records.VeskPassRecord.VeskPassKey.GetValue()},
            {"currentCoin", wallet.BlockPiece.GetTotalValue()},
            {"currentCrystal", wallet.Crystal.GetTotalValue()},
            {"currentGreenEssence", wallet.GreenEssence.GetTotalValue()},
            {"currentMultiPlayToken", _records.TimeCurrencyRecord.MultiPlayToken().GetValue()},
            {"seasonKey", SeasonKey()},
            {"nickname", Cut(user.Name, AppContext::NICKNAME_LEN)},
            {"serialTag",
             Cut(FormatText(Const::Text::SerialTagFormat, user.SerialTag.GetValue()), AppContext::SERIAL_TAG_LEN)},
            {"resourceKey", _resourceKey},
            {"isMembershipSubscription", IsMember()},
            {"isVeskPass", _records.VeskPassRecord.IsActivatedPaidVeskPass}};
}

// Tells just the fields that differ. If currentCoin was told as 0 and the wallet now holds 500,
// the field is updated, _told becomes 500 and a snapshot follows; the next call with 500 skips it.
void AppContextProvider::UpdateFields() {
    if (!CorvishSDK::State<AppContextDeclaration>().IsDone) return;
    bool isChanged = false;
    for (const auto& [key, value] : ReadFields()) {
        JsonValue& told = _told.At(key);
        if (told.Get() == value.Get()) continue;
        BreadcrumbWrap::Instance().UpdateAppContext(key, value);
        told = value;
        isChanged = true;
    }
    // Waits for the end of the loop, so that several changes make one snapshot and listeners do
    // not see half of them.
    if (isChanged) PublishSnapshot();
}

// Builds the snapshot from _told and not from the records, so it says the same as the fields just
// updated.
void AppContextProvider::PublishSnapshot() const {
    const auto number = [this](const char* key) { return Get<std::int64_t>(_told, key); };
    const auto text = [this](const char* key) { return Get<std::string>(_told, key); };
    AppContext snapshot{
        .CurrentCoin = number("currentCoin"),
        .CurrentCrystal = number("currentCrystal"),
        .CurrentGreenEssence = number("currentGreenEssence"),
        .CurrentMultiPlayToken = number("currentMultiPlayToken"),
        .HomeLevel = static_cast<std::int32_t>(number("homeLevel")),
        .VeskMasterLevel = static_cast<std::int32_t>(number("veskMasterLevel")),
        .CreatorGrade = static_cast<std::int32_t>(number("creatorGrade")),
        .IsMembershipSubscription = Get<bool>(_told, "isMembershipSubscription"),
        .IsVeskPass = Get<bool>(_told, "isVeskPass"),
        .VeskPassKey = static_cast<std::int32_t>(number("veskPassKey")),
        .IsProvided = true,
    };
    snapshot.SetTexts(text("seasonKey"), text("nickname"), text("serialTag"), text("resourceKey"));
    CorvishSDK::CorvishEventBus::OnChangedAppContext()(snapshot);
}

void AppContextProvider::HandleOnTransactionNotified(const Transaction& transaction) {
    // Commands are recognized by deriving from AppContextDirtyAttribute, and one in the
    // transaction is enough. A new command that changes a value in ReadFields needs that base, or
    // the change waits for another update.
    const bool isDirty = std::ranges::any_of(transaction, [](const auto& command) {
        return dynamic_cast<const AppContextDirtyAttribute*>(command.get()) != nullptr;
    });
    if (isDirty) UpdateFields();
}

}
