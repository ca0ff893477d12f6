/*
 * Checks the typed preferences against the real PlayerPreferences store. Each test works on a few
 * fixed keys and relies on DeviceTest to empty the store afterwards. Values are written through
 * one object and read through another, or through the store itself, to tell what was saved from
 * what an object merely remembers.
 */
#include <gtest/gtest.h>

#include "Base/Time/GameDate.h"
#include "Base/Time/PreferenceAccess.h"
#include "Base/Time/Tests/Device.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Base {

using Preferences = DeviceTest;

// Takes one preference type through its whole life: missing, set, read back and deleted. The key
// must be unset on entry, and it is unset again on return, which lets one test call this for
// several types in a row.
template <class Pref, class Value>
void ExpectLasts(const Value& value, const std::string& text) {
    Pref pref("key");
    EXPECT_FALSE(pref.TryGet());
    EXPECT_FALSE(pref.HasKey());
    EXPECT_EQ("null", pref.ToString());
    EXPECT_EQ(value, pref.GetOrDefault(value));
    EXPECT_THROW(pref.ForceGet(), Exception);
    pref.Set(value);
    // A new object has nothing remembered, so the value has to come from the store.
    EXPECT_EQ(value, Pref("key").ForceGet());
    EXPECT_EQ(text, Pref("key").ToString());
    pref.Delete();
    EXPECT_FALSE(pref.HasKey());
    EXPECT_FALSE(PlayerPreferences::HasKey("key"));
}

TEST_F(Preferences, LastUntilTheyAreDeleted) {
    ExpectLasts<PrefInt>(-3, "-3");
    ExpectLasts<PrefLong>(1'700'000'000'000, "1700000000000");
    ExpectLasts<PrefFloat>(0.5f, "0.50");
    ExpectLasts<PrefString>(std::string("밀라"), "밀라");
    ExpectLasts<PrefUtcTime>(UtcTime(1'700'000'000'000), "1700000000000");
}

TEST_F(Preferences, ReadAndWriteTheStoreOnce) {
    PrefInt pref("key");
    pref.Set(3);
    // Changes the store behind the object's back. The second Set(3) equals the remembered value
    // and writes nothing, so the store keeps 4 while the object still answers 3.
    PlayerPreferences::SetInt("key", 4);
    pref.Set(3);
    EXPECT_EQ(3, pref.ForceGet());
    EXPECT_EQ(4, PlayerPreferences::GetInt("key"));
}

TEST_F(Preferences, RefuseWhatIsNoNumber) {
    // A PrefLong is kept as text, which is why a string can be planted here.
    PlayerPreferences::SetString("key", "12x");
    EXPECT_THROW(PrefLong("key").TryGet(), FormatException);
}

TEST_F(Preferences, TellTrueFromFalse) {
    PrefBool pref("key", true);
    const PrefAccessor_Bool accessor("key", false);
    EXPECT_TRUE(pref.GetOrDefault());
    // Falling back on the default does not store it.
    EXPECT_EQ("null", pref.ToString());
    // Nothing is stored yet, so the toggle starts from the accessor's own default, false, and
    // stores true.
    EXPECT_TRUE(accessor.Toggle());
    EXPECT_EQ("True", pref.ToString());
    EXPECT_FALSE(accessor.Toggle());
    PlayerPreferences::SetInt("key", 2);
    // The default is false here, so the true can only come from the stored 2. The accessor reads
    // the same 2 as false.
    EXPECT_TRUE(PrefBool("key", false).GetOrDefault());
    EXPECT_FALSE(accessor);
}

TEST_F(Preferences, HelpWithSharedAndTypedKeys) {
    // Swap returns the old value, or the last argument if there is none: first 5, as the key is
    // unset, then the 7 that the first call stored.
    EXPECT_EQ(5, PrefHelper::Swap("key", 7, 5));
    EXPECT_EQ(7, PrefHelper::Swap("key", 8, 5));
    PrefInt date("date");
    PrefHelper::Set(date, GameDate(19'787));
    EXPECT_EQ(19'787, PlayerPreferences::GetInt("date"));
    PlayerPreferences::SetString("piece", "12");
    EXPECT_EQ(UtcTime(12), PrefHelper::TryGet<UtcTime>(PrefLong("piece")));
    EXPECT_FALSE(PrefHelper::TryGet<UtcTime>(PrefLong("other")));
}

}
