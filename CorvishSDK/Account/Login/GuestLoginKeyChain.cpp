/*
 * Keeps a guest's id and secret enciphered in a file and in a copy among the player preferences,
 * with the plain record cached in the state. Get looks in the cache, then the file, then the copy;
 * Set writes the copy and the file, and tries again later if that fails. Both places are named by
 * a key that Init derives from the game, its environment and the kind of server, so the key must
 * be known before the cache is used.
 */
#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"

#include <fstream>
#include <iterator>

#include "CorvishSDK/Core/Ciphers.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Base64.h"
#include "Engine/Core/Text.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::CorvishSDK {

void GuestLoginInfo::Describe(Record<GuestLoginInfo>& record) {
    using Self = GuestLoginInfo;
    record.Fields<&Self::mid, &Self::guestSecret>();
}

namespace GuestLoginKeyChain {

namespace {

struct KeyChain {
    std::string Key;
    std::optional<GuestLoginInfo> Guest;
    // In the file as well as in the copy.
    bool IsSaved = false;
    // Set while SaveLaterAsync runs, so that a second failure does not start a second loop.
    bool IsTryingAgain = false;
};

void LogKeyChain(const std::string& text) { Log::L("[GuestLoginKeyChain] " + text); }
void LogKeyChainError(const std::string& text) { Log::E("[GuestLoginKeyChain] " + text); }

const std::string& Key() {
    if (State<KeyChain>().Key.empty()) Init();
    return State<KeyChain>().Key;
}

// A mask over the game's identifier, so that no two games read each other's guests.
Bytes WithIdentifier(const std::string& mask) {
    const Bytes source = FromHex(mask);
    const std::string identifier = ApplicationInfo::BundleId();
    // As long as the mask, which thereby decides the length of key and vector; a longer identifier
    // is cut. A mask byte of 0x0F over "c" (0x63) gives 0x6C. A changed mask or identifier makes
    // records written before unreadable.
    Bytes result(source.size());
    for (std::size_t i = 0; i < std::min(source.size(), identifier.size()); ++i) {
        result[i] = source[i] ^ static_cast<std::uint8_t>(identifier[i]);
    }
    return result;
}

Bytes Encipher(const GuestLoginInfo& info) {
    const BuildKeys& keys = QuintarelSettings::Load().Keys();
    return Aes::EncryptStringToBytes(Json::Write(info), WithIdentifier(keys.GuestKeyMask),
                                     WithIdentifier(keys.GuestVectorMask));
}

GuestLoginInfo Decipher(const Bytes& cipher) {
    const BuildKeys& keys = QuintarelSettings::Load().Keys();
    const auto info = Json::Read<GuestLoginInfo>(
        Aes::DecryptStringFromBytes(cipher, WithIdentifier(keys.GuestKeyMask), WithIdentifier(keys.GuestVectorMask)));
    // Treated like damage, so the callers set the record aside instead of logging in with nothing.
    if (info.guestSecret.empty()) throw FormatException("The record holds no secret.");
    return info;
}

// Asks Android for the app's own files folder, and falls back to the persistent data folder if the
// native call fails.
std::filesystem::path PrivateFolder() {
    try {
        const auto activity = Native::Class("com.quintarel.plugin.base.CurrentActivity").Call<NativeReference>("get");
        return activity->Call<NativeReference>("getFilesDir")->Call<std::string>("getAbsolutePath");
    } catch (const NativeException& error) {
        LogKeyChainError("Error GetAndroidInternalFilesDir : " + error.Message());
        return Paths::PersistentData();
    }
}

// What cannot be looked at counts as absent, and is written anew.
bool HasFile() {
    std::error_code failure;
    return std::filesystem::exists(GetKeyChainFilePath(), failure);
}

Bytes ReadBytes(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw IoException("It cannot be opened.");
    return {std::istreambuf_iterator(file), {}};
}

// What cannot be read stays beside the file that will be written in its place: it may be all that is left of a guest.
void PutAside(const std::filesystem::path& path) {
    std::error_code failure;
    std::filesystem::path aside = path;
    // The first round finds the file itself and moves on to ".damaged1"; if that is taken too,
    // ".damaged2" follows, so earlier ones are not overwritten. A failed renaming is passed over.
    for (int number = 1; std::filesystem::exists(aside, failure); ++number) {
        aside = path.string() + ".damaged" + std::to_string(number);
    }
    std::filesystem::rename(path, aside, failure);
}

std::optional<GuestLoginInfo> ReadFile() {
    const std::filesystem::path path = GetKeyChainFilePath();
    if (!HasFile()) return std::nullopt;
    try {
        return Decipher(ReadBytes(path));
    } catch (const std::exception& error) {
        LogKeyChainError(std::string("Error GuestLoginKeyChain/Get/FileLoad : ") + error.what());
        PutAside(path);
        // Lets Get go on to the copy, just as if there were no file.
        return std::nullopt;
    }
}

std::optional<GuestLoginInfo> ReadCopy() {
    const std::string copy = PlayerPreferences::GetString(Key());
    if (copy.empty()) return std::nullopt;
    try {
        return Decipher(Base64::Decode(copy));
    } catch (const Exception& error) {
        LogKeyChainError("Error GuestLoginKeyChain/Get/PlayerPrefsLoad/DecryptStringFromBytes : " + error.Message());
        // Unlike the files, there is one such place, so a later damaged copy replaces an earlier
        // one.
        PlayerPreferences::SetString(Key() + ".damaged", copy);
        return std::nullopt;
    }
}

void Write(const GuestLoginInfo& info) {
    const Bytes cipher = Encipher(info);
    // The copy goes first, so it already has the new secret if writing the file throws.
    PlayerPreferences::SetString(Key(), Base64::Encode(cipher));
    ReplaceFile(GetKeyChainFilePath(), {reinterpret_cast<const char*>(cipher.data()), cipher.size()});
}

// False when it must be tried again.
bool Save() {
    auto& chain = State<KeyChain>();
    try {
        // With no guest, or one already saved, there is nothing to do and this counts as success.
        // That also ends the retries after a Clear.
        if (chain.Guest && !chain.IsSaved) Write(*chain.Guest);
        chain.IsSaved = chain.Guest.has_value();
        return true;
    } catch (const Exception& error) {
        LogKeyChainError("Error GuestLoginKeyChain/writeKeychain : " + error.Message());
        return false;
    }
}

// Until then the file may hold an older secret, which the next start would read.
Task<> SaveLaterAsync() {
    constexpr double secondsBetweenTries = 5;
    // Each try takes the guest from the state anew, so a newer one set in the meantime is what
    // gets written.
    do {
        co_await Delay(secondsBetweenTries, DelayClock::Unscaled);
    } while (!Save());
    State<KeyChain>().IsTryingAgain = false;
}

}

void Init() {
    const bool isClone = ReceptionConfig::CurrentReceptionServerType() == ReceptionType::Clone;
    const std::string key =
        ToUpper(ToHex(Md5(ApplicationInfo::BundleId() + ToStringForGateway(QuintarelConfig::GetEnvironment()) +
                          (isClone ? "clone" : "origin"))));
    // The same key keeps the cache. Another one replaces the whole state, so that a guest of one
    // environment is not used in another. Key calls Init just while there is no key, so a change
    // of environment needs a call of its own.
    if (State<KeyChain>().Key != key) State<KeyChain>() = {.Key = key};
}

std::optional<GuestLoginInfo> Get() {
    // Called for its effect: a first Init after the guest was cached would wipe it again.
    Key();
    auto& chain = State<KeyChain>();
    if (!chain.Guest) {
        chain.Guest = ReadFile();
        chain.IsSaved = chain.Guest.has_value();
    }
    // IsSaved stays false for a guest from the copy, so a Set with the same record still writes
    // the missing file.
    if (!chain.Guest) chain.Guest = ReadCopy();
    return chain.Guest;
}

void Set(const GuestLoginInfo& loginInfo) {
    LogKeyChain("Set: " + loginInfo.mid);
    Key();
    auto& chain = State<KeyChain>();
    // Equality alone is not enough to skip, as the cached guest may not have reached the file yet.
    if (chain.IsSaved && chain.Guest == loginInfo) return LogKeyChain("Set: Same as cache, Skip.");
    chain.Guest = loginInfo;
    chain.IsSaved = false;
    // The exchange runs after a failed save and yields the old flag, so the loop starts if none is
    // running.
    if (!Save() && !std::exchange(chain.IsTryingAgain, true)) SaveLaterAsync();
}

// The cache, the file and the copy must all go, or the next Get would bring the guest back from
// whichever is left. A file that cannot be removed is logged, and the copy is deleted all the
// same.
void Clear() {
    LogKeyChain("Clear");
    State<KeyChain>().Guest.reset();
    State<KeyChain>().IsSaved = false;
    std::error_code failure;
    std::filesystem::remove(GetKeyChainFilePath(), failure);
    if (failure) LogKeyChainError("The file cannot be removed: " + failure.message());
    PlayerPreferences::DeleteKey(Key());
}

void SaveKeychainFileFromLocalLoginInfo() {
    // An existing file is left alone, even if its content is unreadable or differs from the cache.
    if (HasFile()) return;
    const auto info = Get();
    if (!info) return LogKeyChainError("SaveKeychainFileFromLocalLoginInfo/loginInfo is null!");
    // The cache may still count as saved although its file has gone; without this, Set would skip
    // the writing.
    State<KeyChain>().IsSaved = false;
    Set(*info);
}

// The leading dot hides the file in listings. The path changes with the key, so it should be asked
// for anew and not kept.
std::filesystem::path GetKeyChainFilePath() { return PrivateFolder() / ("." + Key()); }

}

}
