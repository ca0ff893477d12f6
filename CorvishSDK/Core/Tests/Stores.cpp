#include "CorvishSDK/Core/Ciphers.h"
#include "CorvishSDK/Core/DevicePrefsObfuscate.h"
#include "CorvishSDK/Core/JsonUtil.h"
#include "CorvishSDK/Core/MaskSecrets.h"
#include "CorvishSDK/Core/Tests/SdkTest.h"
#include "Engine/Core/Errors.h"
#include "Engine/Platform/PlayerPreferences.h"

// What the SDK stores and sends, and in which form.
namespace Nimb::CorvishSDK {

TEST(Ciphers, Salsa20HasItsPublishedKeyStream) {
    Bytes key(32);
    key[0] = 0x80;
    Bytes data(64);
    // A stream cipher combines its key stream with the data by XOR, so 64 zero bytes come out as
    // the stream itself.
    Salsa20::Apply(data, key, Bytes(8));
    EXPECT_EQ(
        "e3be8fdd8beca2e3ea8ef9475b29a6e7003951e1097a5c38d23b7a5fad9f6844"
        "b22c97559e2723c7cbbd3fe4fc8d9a0744652a83e72a9c461876af4d7ef1a117",
        ToHex(data));
    EXPECT_THROW(Salsa20::Apply(data, Bytes(16), Bytes(8)), ArgumentException);
}

TEST(Ciphers, AesNeedsTheSameKey) {
    const Bytes key = FromHex("000102030405060708090a0b0c0d0e0f");
    const Bytes iv(16);
    const Bytes cipher = Aes::EncryptStringToBytes("{\"mid\":\"7\"}", key, iv);
    // The text has 11 bytes, and padding fills them up to one block of 16.
    EXPECT_EQ(16u, cipher.size());
    EXPECT_EQ("{\"mid\":\"7\"}", Aes::DecryptStringFromBytes(cipher, key, iv));
    EXPECT_THROW(Aes::DecryptStringFromBytes(cipher, Bytes(16), iv), FormatException);
    // Five bytes are no whole number of blocks.
    EXPECT_THROW(Aes::DecryptStringFromBytes(Bytes(5), key, iv), FormatException);
    EXPECT_THROW(Aes::EncryptStringToBytes("", key, iv), ArgumentNullException);
}

TEST_F(SdkTest, PreferencesCannotBeReadByEye) {
    DevicePrefsObfuscate::SetString("RefreshToken", "r1 é");
    DevicePrefsObfuscate::SetInt("IsGuest", 1);
    PlayerPreferences::Save();
    Restart();
    // The two bytes of the accented letter come back as one question mark, so such text does not
    // survive this store.
    EXPECT_EQ("r1 ?", DevicePrefsObfuscate::GetString("RefreshToken", "none"));
    EXPECT_EQ(1, DevicePrefsObfuscate::GetInt("IsGuest"));
    EXPECT_EQ("none", DevicePrefsObfuscate::GetString("Other", "none"));
    EXPECT_FALSE(PlayerPreferences::HasKey("RefreshToken"));
    // Plants a broken value under the encrypted name, where the store looks for it. The plain
    // getter throws on it, while the value wrapper below reports it as absent.
    PlayerPreferences::SetString(DevicePrefsObfuscate::Encrypt("RefreshToken"), "no Base64!");
    EXPECT_THROW(DevicePrefsObfuscate::GetString("RefreshToken"), FormatException);
    EXPECT_EQ(std::nullopt, DevicePrefsObfuscateValue::String("RefreshToken").Get());
}

TEST(JsonUtil, WritesWhatTheLogServiceReads) {
    const JsonValue::Map inner{{"k", 1}};
    const std::pair<JsonValue, const char*> cases[] = {
        {nullptr, "null"},
        {true, "true"},
        {std::numeric_limits<std::uint64_t>::max(), "18446744073709551615"},
        {1.5f, "1.5000000"},
        {0.1, "0.100000000000000"},
        {"it's <b>\n\"ü\"\\", R"("it\u0027s \u003cb\u003e\n\"ü\"\\")"},
        {std::string("\x01"), R"("\u0001")"},
        {JsonValue::List{1, "a", inner}, R"([1, "a", {"k": 1}])"},
        {JsonValue::Map{}, "{}"},
    };
    for (const auto& [value, expected] : cases) {
        std::string text;
        JsonUtil::Encode(text, value);
        EXPECT_EQ(expected, text);
    }
}

TEST(MaskSecrets, HidesOnlyWhatIsSecret) {
    // The refresh token contains an escaped quote, so masking must not stop at the first quote it
    // meets. An empty token stays empty.
    EXPECT_EQ(
        R"({"code":20000,"refresh_token":"***","member":{"mid":"7"},"guest_secret":"***","token":""})",
        MaskSecrets(R"({"code":20000,"refresh_token":"a\"b","member":{"mid":"7"},"guest_secret":"s","token":""})"));
    EXPECT_EQ(R"({"extra":{"purchaseToken":"***","productId":"gems"}})",
              MaskSecrets(R"({"extra":{"purchaseToken":"x","productId":"gems"}})"));
}

}
