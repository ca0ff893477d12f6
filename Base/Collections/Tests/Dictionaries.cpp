/*
 * Checks the dictionary types and their helpers through what a caller can observe: values, counts,
 * exception types, messages, log lines and JSON text. Within a test the steps build on each other,
 * so the order of the calls matters. Particular attention goes to what remains after a failure and
 * to whether a copy shares its entries.
 */
#include <gmock/gmock.h>

#include "Base/Collections/DescriptiveDictionary.h"
#include "Base/Collections/IntLikeDictionary.h"
#include "Base/Collections/ListDictionary.h"
#include "Base/Collections/SerializedDictionary.h"
#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

using testing::ElementsAre;

TEST(Dictionaries, AddCountAndTake) {
    Dictionary<std::string, int> stock;
    const auto length = [](const std::string& key) { return static_cast<int>(key.size()); };
    EXPECT_EQ(4, GetOrAdd(stock, std::string("wood"), length));
    // Brings 4 down to 0; the entry stays, as the lookup below shows.
    Increase(stock, std::string("wood"), -4);
    // The key is new, so counting starts from 0.
    Increase(stock, std::string("ash"), 5);
    EXPECT_EQ(0, stock.At("wood"));
    EXPECT_EQ(5, TryPop(stock, std::string("ash")));
    EXPECT_FALSE(TryPop(stock, std::string("ash")));
    EXPECT_THROW(Pop(stock, std::string("ash")), KeyNotFoundException);
    EXPECT_EQ(9, GetOrDefault(stock, std::string("ash"), 9));

    Dictionary<std::string, int> target{{"b", 0}};
    // Fails at b, which is already there. By then a has been added, and c is not reached, so two
    // entries remain.
    EXPECT_THROW(AddAll(target, {{"a", 1}, {"b", 2}, {"c", 3}}), ArgumentException);
    EXPECT_EQ(2u, target.Count());
}

TEST(Dictionaries, LeaveOutBadElementsWithALogLine) {
    std::vector<std::string> lines;
    const Log::Listener listener([&](const LogLine& line) { lines.push_back(line.Text); });
    const auto key = [](int value) {
        // Makes the key function itself fail for one element, besides the repeated key that 11
        // brings by ending in 1 like the first element.
        if (value < 0) throw FormatException("no key");
        return value % 10;
    };
    const auto dictionary = ToDictionarySafe(std::vector{1, 2, 11, -3}, key);
    EXPECT_EQ(2u, dictionary.Count());
    // The first element keeps the key; 11 does not replace it.
    EXPECT_EQ(1, dictionary.At(1));
    EXPECT_THAT(lines,
                ElementsAre("[DictionaryExtensionMethod] ArgumentException: The dictionary already holds the key. (11)",
                            "[DictionaryExtensionMethod] FormatException: no key (-3)"));
}

TEST(ListDictionary, HoldsAKeyForAsLongAsItHasValues) {
    ListDictionary<char, std::string> queue;
    queue.Add('k', "a");
    queue.Add('k', "b");
    EXPECT_FALSE(queue.AddIfUnique('k', "a"));
    EXPECT_EQ("a", queue.TryPopFirst('k'));
    EXPECT_EQ("b", queue.TryPopFirst('k'));
    EXPECT_FALSE(queue.TryPopFirst('k'));
    // Taking the last value also removed the key.
    EXPECT_EQ(0, queue.CountKeys());
    for (const char* value : {"a", "a", "b"}) queue.Add('x', value);
    queue.Add('y', "a");
    // Takes one "a" from each key: x keeps its second, and y loses its sole value and with it the
    // key.
    EXPECT_TRUE(queue.RemoveAll("a"));
    EXPECT_THAT(queue['x'], ElementsAre("a", "b"));
    EXPECT_FALSE(queue.ContainsKey('y'));
    EXPECT_FALSE(queue.Remove('x', "z"));
    EXPECT_TRUE(queue.RemoveAll([](const std::string&) { return true; }));
    EXPECT_EQ(0, queue.CountAll());
    EXPECT_TRUE(queue.TryIterate('x').empty());
}

TEST(DescriptiveDictionary, NamesTheMissingKey) {
    const DescriptiveDictionary<BlockKey, int> blocks(4);
    const auto same = blocks;
    // Added through the copy and read through the original, so both must share one dictionary.
    same.Add(BlockKey(7), 1);
    EXPECT_EQ(1, blocks[BlockKey(7)]);
    EXPECT_FALSE((DescriptiveDictionary<BlockKey, int>()).IsValid());
    try {
        static_cast<void>(blocks[BlockKey(1001)]);
        // Reached just when the lookup did not throw.
        FAIL();
    } catch (const KeyNotFoundException& error) {
        EXPECT_EQ("Key Not Found: 1001 (BlockKey)", error.Message());
    }
}

TEST(DescriptiveDictionary, IsMadeOfLists) {
    const std::vector<std::string> words{"one", "three"};
    // The key is the word's length, 3 and 5 here, so the words must differ in length.
    const auto byLength = ToDescriptiveDictionary(words, &std::string::size);
    EXPECT_EQ("three", byLength[5]);
    const std::vector<std::pair<int, int>> pairs{{1, 2}, {1, 3}};
    EXPECT_THROW(ToDescriptiveDictionary(pairs), ArgumentException);
    const auto shared = std::make_shared<Dictionary<int, int>>();
    // The wrapper has to write into the shared dictionary, not into a copy.
    ToDescriptive(shared).Add(1, 2);
    EXPECT_EQ(2, shared->At(1));
}

TEST(SerializedDictionary, IsStoredAsTwoLists) {
    using Prices = SerializedDictionary<std::string, int>;
    EXPECT_EQ(R"({"keyData":["a","b"],"valueData":[1,2]})", Json::Write(Prices{{"a", 1}, {"b", 2}}));
    // The key c has no value and is dropped, and the second a replaces 1 by 3. That leaves two
    // entries.
    const auto read = Json::Read<Prices>(R"({"keyData":["a","b","a","c"],"valueData":[1,2,3]})");
    EXPECT_EQ(2u, read.Count());
    EXPECT_EQ(3, read.At("a"));
}

}
