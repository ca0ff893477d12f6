/*
 * Checks list lookup, list editing, seeded orders and the sequence helpers with small fixed
 * inputs. Many editing tests carry one list through several calls, so each expectation depends on
 * the edits before it, and a step that is inserted or moved changes the later results. Where two
 * functions differ just in their error, the message or the exception type is compared as well.
 */
#include <gmock/gmock.h>

#include <set>

#include "Base/Collections/ListEditing.h"
#include "Base/Collections/Sequences.h"

namespace Nimb::Base {

using testing::ElementsAre;

// Catches the given error type and what derives from it; anything else leaves the function and
// fails the test. Without an exception the returned text makes the comparison fail readably.
template <class Error>
std::string MessageOf(const std::function<void()>& action) {
    try {
        action();
        return "no error";
    } catch (const Error& error) {
        return error.Message();
    }
}

TEST(Lists, AreEndlessOrClampedWhenAskedTo) {
    const std::vector<char> list{'a', 'b', 'c'};
    // The -3 matters on its own: its remainder is 0, adding the count gives 3, and just the second
    // remainder brings that back to 0.
    const std::pair<int, char> rotated[] = {{3, 'a'}, {-1, 'c'}, {-3, 'a'}, {-4, 'c'}, {7, 'b'}};
    for (const auto& [index, expected] : rotated) {
        EXPECT_EQ(expected, Repeat(list, index)) << index;
        EXPECT_EQ(expected, GetByIndexWithRotation(list, index)) << index;
    }
    EXPECT_EQ('c', Clamp(list, 7));
    EXPECT_EQ('a', Clamp(list, -2));
    const std::vector<char> none;
    // Clamp and Repeat each have their own text for an empty list, so the type alone would not
    // tell them apart.
    EXPECT_EQ("list empty", MessageOf<Exception>([&] { Clamp(none, 0); }));
    EXPECT_EQ("empty", MessageOf<Exception>([&] { Repeat(none, 0); }));
    EXPECT_THROW(GetByIndexWithRotation(none, 0), IndexOutOfRangeException);
    EXPECT_EQ('x', LastOrDefault(none, 'x'));
    EXPECT_EQ(nullptr, TryGet(list, 3));
    EXPECT_TRUE(OutOfIndex(list, -1));
}

TEST(Lists, FindByHalving) {
    const std::vector<int> list{10, 20, 30};
    // Misses give the complement of the place: 25 belongs at 2 and gives -3, 5 at 0 gives -1, 35
    // at 3 gives -4.
    const std::pair<int, int> cases[] = {{20, 1}, {25, -3}, {5, -1}, {35, -4}};
    for (const auto& [key, expected] : cases) EXPECT_EQ(expected, BinarySearchIndex(list, key)) << key;
    // Compares addresses, so it has to be the stored element and not a copy.
    EXPECT_EQ(&list[2], BinarySearch(list, 30));
    EXPECT_EQ("25", MessageOf<KeyNotFoundException>([&] { BinarySearch2(list, 25); }));
}

TEST(Lists, FindTheFirstAndTheLastMatch) {
    const std::vector<int> list{1, 4, 3, 4};
    const auto isFour = [](int value) { return value == 4; };
    EXPECT_EQ(1, IndexOf(list, isFour));
    EXPECT_EQ(3, LastIndexOf(list, isFour));
    EXPECT_EQ(NotFound, IndexOf(list, 5));
    EXPECT_FALSE(AllUnique(list));
    EXPECT_TRUE(AllUnique(std::vector{1, 2}));
}

TEST(ListEditing, KeepsTheOrderOfWhatStays) {
    std::vector<int> list{1, 2, 2, 3, 4};
    EXPECT_FALSE(AddIfUnique(list, 3));
    // The 3 above was not added, so 5 becomes the sixth element, at index 5.
    EXPECT_EQ(5, AddIfUniqueAndGetIndex(list, 5));
    // Both 2s go, along with the 4.
    ExceptWith(list, std::set{2, 4});
    EXPECT_THAT(list, ElementsAre(1, 3, 5));
    // 3 and 5 both match, and the first one is taken. The pops below then empty the list from both
    // ends.
    EXPECT_EQ(3, RemoveFirst(list, [](int value) { return value > 2; }));
    EXPECT_EQ(5, Pop(list));
    EXPECT_EQ(1, PopFirst(list));
    EXPECT_THROW(Pop(list), IndexOutOfRangeException);
    EXPECT_FALSE(TryPopFirst(list));
    // The predicate accepts everything, so the error comes from the list being empty.
    EXPECT_EQ("Item for predicate not found.",
              MessageOf<Exception>([&] { MustRemoveFirst(list, [](int) { return true; }); }));
}

TEST(ListEditing, RemovesFromTheEnd) {
    std::vector<char> list{'a', 'b', 'b', 'c'};
    std::string seen;
    // Two neighbouring matches would show it if the index moved on after a removal.
    RemoveAllWithAction(list, [](char c) { return c == 'b'; }, [&](char c) { seen += c; });
    EXPECT_EQ("bb", seen);
    // Two elements are left, a and c, so 2 would still be allowed as a start and 3 is not.
    EXPECT_THROW(RemoveToLast(list, 3), IndexOutOfRangeException);
    RemoveToLast(list, 1);
    EXPECT_THAT(list, ElementsAre('a'));
    // Just the first 1 goes; the later one stays at the end.
    EXPECT_THAT(*TryRemoveOne(std::vector{1, 2, 1}, 1), ElementsAre(2, 1));
    EXPECT_FALSE(TryRemoveOne(std::vector{1, 2, 1}, 5));
}

TEST(ListEditing, ModifiesTheFirstMatchOrDoesSomethingElse) {
    std::vector<int> list{1, 2, 3};
    const auto isEven = [](int value) { return value % 2 == 0; };
    const auto twice = [](int value) { return value * 2; };
    // Turns 2 into 4, which the removal further down relies on.
    ModifyFirst(list, isEven, twice);
    // Nothing is above 9, so 10 is added, and it is not doubled.
    ModifyFirstOrAdd(list, [](int value) { return value > 9; }, twice, [] { return 10; });
    EXPECT_THAT(list, ElementsAre(1, 4, 3, 10));
    // The first even number is 4. It is not above 5, so it is removed.
    ModifyFirstOrRemove(list, isEven, [](int value) { return value > 5; }, twice);
    // The same call now meets 10, which is above 5 and becomes 20.
    ModifyFirstOrRemove(list, isEven, [](int value) { return value > 5; }, twice);
    EXPECT_THAT(list, ElementsAre(1, 3, 20));
    EXPECT_EQ("Item not found.", MessageOf<Exception>([&] { ModifyFirst(list, [](int) { return false; }, twice); }));
    // Replaces the 20, the first even number left.
    ReplaceFirstOrAdd(list, isEven, 7);
    // This lambda returns nothing and works on the reference, the other form that Apply accepts.
    Modify(list, [](int value) { return value > 1; }, [](int& value) { value = -value; });
    EXPECT_THAT(list, ElementsAre(1, -3, -7));
}

TEST(ShuffledIndex, IsTheSameEverywhere) {
    // The exact orders are pinned, so any change to how a seed leads to an order fails here, even
    // if the result is still a valid shuffle.
    EXPECT_THAT(CreateShuffledIndex(5, 1), ElementsAre(2, 3, 1, 4, 0));
    EXPECT_THAT(CreateShuffledIndex(8, 12345), ElementsAre(5, 1, 4, 0, 7, 3, 2, 6));
    EXPECT_THAT(CreateShuffledIndex(4, 0), ElementsAre(1, 2, 3, 0));
    EXPECT_TRUE(CreateShuffledIndex(0).empty());
}

TEST(Sequences, JoinTheirTexts) {
    using Texts = std::vector<std::string>;
    // A single empty text joins to one delimiter, which is no longer than the delimiter itself and
    // so stays. Two empty texts give two delimiters and lose one.
    const std::tuple<Texts, std::string, std::string> cases[] = {
        {{"a", "b", "c"}, ", ", "a, b, c"}, {{"a"}, ", ", "a"}, {{}, ",", ""}, {{""}, ",", ","}, {{"", ""}, ",", ","},
    };
    for (const auto& [texts, delimiter, expected] : cases) EXPECT_EQ(expected, ConcatAsString(texts, delimiter));
}

TEST(Sequences, ChooseByKeyAndWeight) {
    const std::vector<std::pair<char, int>> list{{'a', 3}, {'b', 7}, {'c', 7}, {'d', 3}};
    const auto second = [](const auto& pair) { return pair.second; };
    // b and c share the highest key, and the earlier one wins because an equal key does not count
    // as better.
    EXPECT_EQ('b', MaxBy(list, second).first);
    EXPECT_EQ('a', MinBy(list, second).first);
    EXPECT_EQ(0, MaxBy(std::vector<int>(), std::identity()));

    const std::vector<float> weights{1, 0, 2};
    // A value on a border belongs to the next share that weighs something: 1 - 1 is 0 and not
    // below it, the weight 0 changes nothing, and the 2 brings it to -2. A negative value falls to
    // the first element.
    const std::pair<float, const float*> picks[] = {{0.5f, &weights[0]}, {1, &weights[2]}, {-1, &weights[0]}};
    for (const auto& [value, expected] : picks) EXPECT_EQ(expected, &PickWeighted(weights, std::identity(), value));
    // The weights add up to 3, so the value ends at exactly 0 and no element takes it.
    EXPECT_THROW(PickWeighted(weights, std::identity(), 3), InvalidOperationException);
    const std::vector<int> numbers{4, 5, 5};
    // Repeated because the draw is random; both 5s weigh nothing, so each draw has to give 4.
    for (int i = 0; i < 50; ++i) EXPECT_EQ(4, PickRandomWithIgnore(numbers, 5));
    // The sole element is ignored, so no weight is left to draw from.
    EXPECT_THROW(PickRandomWithIgnore(std::vector{5}, 5), InvalidOperationException);
}

TEST(Sequences, AreCutAndSifted) {
    EXPECT_THAT(Batch(std::vector{1, 2, 3, 4, 5, 6, 7}, 3),
                ElementsAre(ElementsAre(1, 2, 3), ElementsAre(4, 5, 6), ElementsAre(7)));
    // A batch that exists holds at least one element, so its count never equals 0 and no second
    // batch starts.
    EXPECT_EQ(1u, Batch(std::vector{1, 2}, 0).size());
    EXPECT_THROW(Batch(std::vector{1}, -1), ArgumentOutOfRangeException);
    EXPECT_THAT(ToDistinctList(std::vector{3, 1, 3, 2, 1}), ElementsAre(3, 1, 2));
    const std::vector<int> numbers{1, 2, 3, 4};
    std::vector<int> odd;
    for (const int number : Except(numbers, [](int value) { return value % 2 == 0; })) odd.push_back(number);
    EXPECT_THAT(odd, ElementsAre(1, 3));
    // Stops after the two elements of the second list: 1 + 10 + 1 and 2 + 20 + 2.
    EXPECT_THAT(ZipThree(numbers, std::vector{10, 20}, numbers, [](int a, int b, int c) { return a + b + c; }),
                ElementsAre(12, 24));
    // Covers no numbers, no gap, unsorted input, a free 0, and a negative number with a repeat.
    const std::pair<std::vector<int>, int> taken[] = {
        {{}, 0}, {{0, 1, 2}, 3}, {{2, 0}, 1}, {{1, 2}, 0}, {{-5, 0, 1, 1}, 2}};
    for (const auto& [list, expected] : taken) EXPECT_EQ(expected, FindSmallestEmptyIndex(list));
}

}
