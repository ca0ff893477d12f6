/*
 * Checks where texts come from: the repo with its providers, the platform's localization behind
 * the embedded texts, and the way keys are composed. TextRepo::Instance() and the current
 * localization are shared by the whole process. An object sets each of them when it is made and
 * gives way to the one before when it goes, so the order of steps and scopes matters in these
 * tests.
 */
#include "Data/Texts/TextRepo.h"

#include <gtest/gtest.h>

#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/Localization.h"
#include "Data/Texts/Tests/TextsOfTest.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

namespace {

struct PlatformOfTest : ILocalization {
    NimbLanguage CurrentLanguage() const override { return NimbLanguage::Ko; }
    NimbLanguage FallbackLanguage() const override { return NimbLanguage::Fr; }
    // Answers the key itself in angle brackets, so that a test sees which key was asked for.
    std::string GetLocalizedValue(const TextKey& key) const override { return "<" + key.Text() + ">"; }
};

}

TEST(TextRepo, HasTheTextOfTheProviderAddedLast) {
    // TextsOfTest works on these maps themselves, not on copies: Clear() leaves a mark in both,
    // which is read at the end.
    Texts packaged{{"a", "old"}, {"b", "kept"}}, downloaded{{"a", "new"}};
    std::vector<std::unique_ptr<ITextProvider>> providers;
    providers.push_back(std::make_unique<TextsOfTest>(packaged));
    providers.push_back(std::make_unique<TextsOfTest>(downloaded));
    TextRepo repo(std::move(providers));

    EXPECT_EQ("new", repo[TextKey("a")]);
    EXPECT_EQ("kept", repo[TextKey("b")]);
    EXPECT_EQ("", repo[TextKey("c")]);
    {
        // The newest repo is the instance while it lives. At the end of the scope the outer one
        // takes over again.
        const TextRepo other(std::make_unique<TextsOfTest>(packaged));
        EXPECT_EQ(&other, &TextRepo::Instance());
    }
    EXPECT_EQ(&repo, &TextRepo::Instance());

    repo.Clear();
    EXPECT_EQ("!", packaged["Cleared"]);
    EXPECT_EQ("!", downloaded["Cleared"]);
}

TEST(TextRepo, NamesTypesOfBuildings) {
    Texts texts{{"$client.Term.Special", "S"},
                {"$client.Term.Residence", "R"},
                {"$client.Term.Shop", "P"},
                {"$client.Term.Attraction", "A"}};
    const TextRepo repo(std::make_unique<TextsOfTest>(texts));
    std::string names;
    // Shop has "P" because "S" stands for Special, so the joined string shows the order of All as
    // well.
    for (const BuildingType type : BuildingTypeUtils::All) names += TextRepoAccessHelper::BuildingType_Name(repo, type);
    EXPECT_EQ("SRPA", names);
    EXPECT_THROW(TextRepoAccessHelper::BuildingType_Name(repo, BuildingType(9)), ArgumentOutOfRangeException);
}

TEST(EmbeddedTextRepo, AsksThePlatform) {
    // Has to come before the registration: without a localization the text is empty and the
    // language English.
    EXPECT_EQ("", EmbeddedTextRepo::Get(ErrorTextKeys::InvalidRequestTime));
    EXPECT_EQ(NimbLanguage::En, LanguageProvider::Get());

    const PlatformOfTest platform;
    const RegisterLocalization registration(platform);
    EXPECT_EQ("<$client.Error.InvalidRequestTime>", EmbeddedTextRepo::Get(ErrorTextKeys::InvalidRequestTime));
    // A name given as a string gets "$client." in front and no group.
    EXPECT_EQ("<$client.NetworkError>", EmbeddedTextRepo::CorvishError("NetworkError"));
    EXPECT_EQ(NimbLanguage::Ko, LanguageProvider::Get());
    EXPECT_EQ(NimbLanguage::Fr, LanguageProvider::GetFallback());
}

TEST(TextKeys, ConsistOfGroupAndName) {
    // The group is the name of the type without TextKeys, here Common.
    EXPECT_EQ(TextKey("$client.Common.AskBuy"), CommonTextKeys::AskBuy);
    EXPECT_EQ(TextKey("$client.EmbeddedTerm.Yes"), EmbeddedTermTextKeys::Yes);
    EXPECT_EQ(TextKey("$client.Citytour.TeleportDroneTaxi"), CitytourTextKeys::TeleportDroneTaxi);
    // The last one of the longest list.
    EXPECT_EQ(TextKey("$client.Timer.Seconds"), TimerTextKeys::Seconds);
}

}
