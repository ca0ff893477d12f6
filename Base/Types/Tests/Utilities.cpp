/*
 * Covers the small helpers that other code leans on: tagged logging, enum names, lazy values,
 * hashes, flags, currencies and responses. Log output is caught by a local recorder that listens
 * for as long as it lives, so a test creates it before the calls it wants to see. Hashes and
 * currency numbers are compared with literals, since they have to stay the same between builds.
 */
#include <gtest/gtest.h>

#include "Base/Types/Amounts.h"
#include "Base/Types/CurrencyTypes.h"
#include "Base/Types/EnumHelper.h"
#include "Base/Types/Hashing.h"
#include "Base/Types/Lazy.h"
#include "Base/Types/RenderTypes.h"
#include "Base/Types/Response.h"
#include "Engine/Core/Log.h"

namespace Nimb::Base {

namespace {

// The values are out of order and one is negative, so that sorting by unsigned value differs from
// both declaration order and signed order.
enum class Weather { Rain = 2, Sun = 0, Unknown = -1 };

// Collects the text of log lines during its own lifetime. The listener keeps the address of this
// object, so an instance has to stay where it was built.
class LogLines {
public:
    const std::vector<std::string>& Texts() const { return _texts; }

private:
    std::vector<std::string> _texts;
    // Declared after the texts, so it starts once they exist and ends before they are destroyed.
    Log::Listener _listener{[this](const LogLine& line) { _texts.push_back(line.Text); }};
};

}

TEST(DebugLogger, TagsItsLines) {
    const LogLines lines;
    constexpr DebugLogger shopLogger{"Shop"};
    // An info line does not reach the listener, so the expected list starts with the index error.
    shopLogger.Info("silent");
    shopLogger.IndexOutOfRange(5, 3);
    shopLogger.KeyNotFound(Level(7));
    shopLogger.CaseNotHandled(Weather::Rain);
    shopLogger.KeyAlreadyExists(std::string("a"));
    EXPECT_EQ((std::vector<std::string>{
                  "[Shop] Index out of range: index=5 length=3",
                  "[Shop] 주어진 키에 해당하는 값을 찾지 못했습니다: 7 (Level)",
                  "[Shop] 처리되지 않은 케이스입니다: Rain Weather",
                  "[Shop] 주어진 키가 이미 존재합니다: a",
              }),
              lines.Texts());
}

TEST(EnumHelper, NamesValuesInUnsignedOrder) {
    // As an unsigned number -1 is the greatest, so Unknown comes last.
    EXPECT_EQ((std::vector{Weather::Sun, Weather::Rain, Weather::Unknown}), EnumHelper::GetValues<Weather>());
    EXPECT_EQ("Unknown", EnumHelper::ToStringCached(Weather::Unknown));
    EXPECT_THROW(EnumHelper::ToStringCached(Weather{1}), KeyNotFoundException);
}

TEST(EnumHelper, LogsWhatItCannotParse) {
    const LogLines lines;
    EXPECT_EQ(Weather::Rain, EnumHelper::TryParse<Weather>("Rain"));
    EXPECT_EQ(Weather::Sun, EnumHelper::ParseOrDefault("rain", Weather::Sun));
    EXPECT_EQ(std::nullopt, EnumHelper::TryParse<Weather>("2"));
    EXPECT_EQ(std::nullopt, EnumHelper::TryParse<Weather>(""));
    // "rain" fails by its case, "2" because numbers are not names, and the empty text as a missing
    // argument. Each logs one line, while the successful "Rain" logs none.
    EXPECT_EQ(3U, lines.Texts().size());
    EXPECT_EQ("[EnumHelper] 주어진 인자가 null 이여서는 안 됩니다: name=str", lines.Texts().back());
    EXPECT_THROW(EnumHelper::Parse<Weather>("rain"), ArgumentException);
}

TEST(Lazy, MakesItsValueOnce) {
    int calls = 0;
    const auto count = [&] { return ++calls; };
    Lazy<int> lazy(count);
    EXPECT_FALSE(lazy.IsValueCreated());
    EXPECT_EQ(1, lazy.Value());
    EXPECT_EQ(1, lazy.Value());
    Lazy<int> forced(count);
    // A forced value takes the place of the factory, so the count stays at 1 from the first lazy
    // value.
    forced.ForceSetValue(9);
    EXPECT_EQ(9, forced.Value());
    EXPECT_EQ(1, calls);
}

TEST(LazyZombieObject, ReplacesADestroyedObject) {
    std::vector<Owned<Object>> made;
    // The vector owns the objects and the lazy value just refers to them, so clearing the vector
    // destroys the object behind its back.
    LazyZombieObject<Object> lazy([&] { return made.emplace_back(MakeOwned<Object>()).get(); });
    EXPECT_EQ(lazy.Value(), lazy.Value());
    made.clear();
    // Asking whether the value exists already makes the replacement, which is why the vector holds
    // one object again.
    EXPECT_TRUE(lazy.IsValueCreated());
    EXPECT_EQ(1U, made.size());
}

TEST(Hashing, IsFixed) {
    EXPECT_EQ(5381U, Djb2::Hash(""));
    EXPECT_EQ(193'485'963U, Djb2::Hash("abc"));
    EXPECT_EQ(193'485'963U, NimbCommon::Djb2::Hash("abc"));
    // The two hashes agree on ASCII but part here: the first takes the UTF-16 unit 0xD55C in one
    // step, the second the three UTF-8 bytes ED, 95 and 9C.
    EXPECT_EQ(5381U * 33 + 0xD55C, Djb2::Hash("한"));
    EXPECT_EQ(((5381U * 33 + 0xED) * 33 + 0x95) * 33 + 0x9C, NimbCommon::Djb2::Hash("한"));
    // The start value is 109 * 89 = 9701. Then (9701 + 1) * 89 + 2 = 863'480, so the order of the
    // values matters.
    EXPECT_EQ(863'480, HashValueBuilder(109, 89).Update(1, 2).Get());
}

TEST(Flags, Combine) {
    constexpr RenderMask mask = RenderMask::Simple | RenderMask::Detailed;
    EXPECT_EQ(RenderMask::SimpleOrDetailed, mask);
    EXPECT_TRUE(Overlaps(mask, RenderMask::BasicOrDetailed));
    // Without Simple the mask holds just Detailed, which shares nothing with SimpleOrBasic.
    EXPECT_FALSE(Overlaps(mask & ~RenderMask::Simple, RenderMask::SimpleOrBasic));
}

TEST(CurrencyTypes, MapByName) {
    EXPECT_EQ(CurrencyType::Crystal, CurrencyTypeParser::Parse("Crystal"));
    EXPECT_THROW(CurrencyTypeParser::Parse("crystal"), Exception);
    // Currencies are matched by name and case, but the resulting numbers are fixed as well.
    EXPECT_EQ(7, static_cast<int>(CurrencyTypeParser::ToRepresentativeItemCurrencyType(CurrencyType::TourToken)));
    EXPECT_EQ(23, static_cast<int>(ItemCurrencyType::PaidCostumeMileage));
}

TEST(Response, HoldsAMessageOrAFailure) {
    const Response<std::string> answer("hello", UtcTime(5));
    EXPECT_EQ("hello", answer.Result());
    EXPECT_EQ(UtcTime(5), answer.RequestTime());
    const Response<std::string> failure = RpcException(StatusCode::Internal, "SVR_ERROR");
    EXPECT_TRUE(failure.Failed());
    // A failure can be probed without an exception through the null result; asking for its result
    // or its request time throws.
    EXPECT_EQ(nullptr, failure.TryGetResult());
    EXPECT_EQ("SVR_ERROR (Internal)", failure.ToString());
    EXPECT_THROW(failure.Result(), Exception);
    EXPECT_THROW(failure.RequestTime(), Exception);
}

TEST(Response, FailsByAnyExpectedError) {
    // Sun has the value 0, so failure must depend on which alternative is held and not on the
    // error being nonzero.
    const Response<std::string, Weather> failure = Weather::Sun;
    EXPECT_TRUE(failure.Failed());
    EXPECT_EQ(Weather::Sun, failure.TryGetError());
    EXPECT_EQ("Sun", failure.ToString());
    EXPECT_THROW(failure.Result(), Exception);
}

}
