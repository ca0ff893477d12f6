/*
 * Gathers the names and values that the account pages get in their addresses. Each public function
 * builds a list for one kind of page out of shared blocks: the device, the push consents, the log
 * context and the terms. AppendEnd closes the lists for login, registration and account info,
 * while the notices get a trimmed log context alone. Values are read afresh from the session, the
 * device and the settings on each call, and stay unescaped here. Names are not checked for
 * duplicates, so a block must not be added twice.
 */
#include "CorvishSDK/Account/Pages/PageParameters.h"

#include "CorvishSDK/Account/Login/IdpStatus.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Login/Terms.h"
#include "CorvishSDK/Account/Rest/LogContext.h"
#include "CorvishSDK/Account/SignIn/SignIns.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/PushNotificationManager.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "Engine/Core/Text.h"

namespace Nimb::CorvishSDK::PageParameters {

namespace {

void Append(List& list, const List& more) { list.insert(list.end(), more.begin(), more.end()); }

List DeviceParameters() {
    return {{"device_id", DeviceId::Get()},
            {"device_type", DevicePlatform::String},
            {"push_token", PushNotificationManager::GetPushToken()},
            {"timezone", NativeDeviceInfo::GetCurrentTimeZoneInIANA()},
            {"lang", GetISOCode(GameLanguageManager::CurrentLanguage())},
            {"country_code", GameLanguageManager::CountryCode()}};
}

// TermsParameters already contains this block, so a list needs one or the other.
List ConsentParameters() {
    return {{"agree_ad_day_push", std::string(ToServiceText(PushNotificationManager::AgreeAdDayPush()))},
            {"agree_ad_night_push", std::string(ToServiceText(PushNotificationManager::AgreeAdNightPush()))}};
}

List LogContextParameters() {
    const LogContext context = LogContext::Make();
    return {{"lc.app_build", context.app_build},
            {"lc.app_version", context.app_version},
            {"lc.locale_on_game", context.locale_on_game},
            {"lc.location_country", context.location_country},
            {"lc.os_name", context.os_name},
            {"lc.os_version", context.os_version},
            {"lc.platform", LoginData::LinkStatus().ToString()},
            {"lc.store", context.store},
            {"lc.timezone", context.timezone},
            {"lc.anonymous_id", context.anonymous_id},
            {"lc.library_version", context.library_version},
            {"lc.library_name", context.library_name},
            {"lc.fgs_id", context.fgs_id},
            {"lc.app_installed_id", context.app_installed_id},
            {"lc.quintarel_id", context.quintarel_id},
            {"lc.semi_device_id", context.semi_device_id},
            {"lc.device.traits", DeviceTrait::Get()},
            {"lc.device.manufacturer", context.device.manufacturer},
            {"lc.device.model", context.device.model},
            {"lc.device.version", context.device.version}};
}

// What the player agreed to before there was an account.
List TermsParameters() {
    // Ids and values form two lists that match by position: answers with the ids 3 and 7 give
    // "3,7" and two values in the same order. Adding to one without the other would pair answers
    // with the wrong terms.
    const std::vector<TermsContentResponse> answers = Terms::GetTermsUpdateFromLocalDisk();
    std::vector<std::string> ids;
    std::vector<std::string> values;
    for (const TermsContentResponse& answer : answers) {
        ids.push_back(std::to_string(answer.id));
        values.emplace_back(ToServiceText(answer.is_agreed));
    }
    // Whole seconds since 1970, or 0 when no answers are stored. It is the time at which the list
    // is built, not a time kept with the answers.
    const std::int64_t now = answers.empty() ? 0 : DateTime::UtcNow().Milliseconds() / 1000;
    List list = ConsentParameters();
    Append(list, {{"use_terms_v2", "true"},
                  {"agree_dt", std::to_string(now)},
                  {"terms_updates_ids", Join(",", ids)},
                  {"terms_updates_values", Join(",", values)},
                  {"fallback_country_code", NativeDeviceInfo::GetCountryISOCode()}});
    return list;
}

// With hasTerms the list also gets the stored answers and the push consents. ForAccountInfo passes
// false, as its page is for an account that already exists.
void AppendEnd(List& list, bool hasTerms) {
    Append(list, LogContextParameters());
    // Needs both: a page that may make or change a login, and a player who is logged in while it
    // opens.
    if (hasTerms && LoginData::IsLoggedIn()) list.emplace_back("lc.new_fgs_id", Breadcrumb::ReservedFgsId());
    if (hasTerms) Append(list, TermsParameters());
    // Pages outside the Dev environment don't get this name in their address.
    if (QuintarelConfig::GetEnvironment() == Environment::Dev) {
        list.emplace_back("bundle_id", ApplicationInfo::BundleId());
    }
}

List CredentialParameters(LoginPlatform platform, const SignInCredential& credential) {
    // Steam's fields replace the token altogether, so nothing below applies to it.
    if (credential.Steam) return credential.Steam->Fields();
    List list;
    // Apple alone needs to say which way of signing in gave the token.
    if (platform == LoginPlatform::Apple) list.emplace_back("signin_type", credential.SignInType);
    list.emplace_back("token", credential.Token);
    return list;
}

}

List ForLogin(const std::string& email) {
    List list = DeviceParameters();
    Append(list, {{"email_address", email},
                  {"use_popup_v2", "true"},
                  {"admission_token", ""},
                  {"admission_id", ""},
                  {"disable_idp", IdpStatus::GetDisableIdpListString()}});
    AppendEnd(list, true);
    return list;
}

// Hands over the credential of the sign-in that has no account yet, so that the page can make one
// for it. The resulting address therefore holds a token and should not be logged whole.
List ForRegistration(const std::string& fallbackEmail, LoginPlatform platform, const SignInCredential& credential,
                     bool isDeletedMember) {
    List list = DeviceParameters();
    Append(list, {{"fallback_email", fallbackEmail},
                  {"type", std::string(ToCamelCase(platform))},
                  {"deleted_member", std::string(ToServiceText(isDeletedMember))},
                  {"admission_token", ""},
                  {"admission_id", ""}});
    Append(list, CredentialParameters(platform, credential));
    AppendEnd(list, true);
    return list;
}

List ForAccountInfo() {
    List list = DeviceParameters();
    // Added by hand because AppendEnd leaves out the terms here, and the consents with them.
    Append(list, ConsentParameters());
    list.emplace_back("disable_idp", IdpStatus::GetDisableIdpListString());
    AppendEnd(list, false);
    return list;
}

List ForNotices() {
    // Starts from the log context alone, so the device id and the push token of DeviceParameters
    // never get in.
    List list = LogContextParameters();
    // The board need not know the device.
    std::erase_if(list, [](const auto& parameter) {
        const std::string& name = parameter.first;
        // The prefix with its closing dot covers the four device entries. The other three names
        // don't begin with it and have to be listed one by one.
        return name.starts_with("lc.device.") || name == "lc.app_installed_id" || name == "lc.quintarel_id" ||
               name == "lc.semi_device_id";
    });
    return list;
}

}
