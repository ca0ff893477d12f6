/*
 * Checks how the shared event helpers behave when several parties use them at once: who answers a
 * question, when a lock or flag reports a change, and which entry of the follow cache counts. Most
 * cases record what was heard in a string, so that a missing, doubled or misplaced call shows up.
 */
#include <gtest/gtest.h>

#include "Base/Scenes/Tests/SceneTest.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Events/CharacterControllerLock.h"
#include "Model/Events/FollowUserUpdateCache.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Model {

TEST(Question, IsAnsweredByTheNewestListener) {
    Question<int(int)> question;
    auto first = question.Subscribe([](int value) { return value; });
    {
        // Lives only in this block. Its end drops the subscription, and the older listener answers
        // again with 3 instead of -3.
        const auto second = question.Subscribe([](int value) { return -value; });
        EXPECT_EQ(-3, question(3));
    }
    EXPECT_EQ(3, question(3));
    first.Dispose();
    EXPECT_FALSE(question.HasListeners());
}

TEST(CharacterControllerLock, TellsItsFirstAndLastHolder) {
    CharacterControllerLock lock;
    std::string heard;
    const auto subscription =
        lock.Observable.SubscribeChanges([&](bool isLocked) { heard += isLocked ? "on " : "off "; });
    // The first scope raises the count to 1 and is heard as on; the second raises it to 2 in
    // silence.
    CharacterControllerLockScope first(lock);
    CharacterControllerLockScope second(lock);
    first.Dispose();
    // Must not release the hold of the second scope, which the check of Locked proves.
    first.Dispose();
    EXPECT_TRUE(lock.Locked());
    second.Dispose();
    EXPECT_EQ("on off ", heard);
}

class ActiveFlags : public SceneTest {};

TEST_F(ActiveFlags, HideWhatComesLaterToo) {
    VillageTransitionSystemActiveFlag flag;
    SceneObject& object = Add("systems");
    // Set before the object is known, so Init itself has to switch it off.
    flag.SetDisable("one");
    flag.Init(object);
    flag.SetDisable("other");
    flag.UnsetDisable("one");
    // The owner named other still holds the flag.
    EXPECT_FALSE(object.IsActiveSelf());
    flag.UnsetDisable("other");
    EXPECT_TRUE(object.IsActiveSelf());
}

TEST(VillageDecoParticleActiveFlag, LetsAllRestUntilNobodyMinds) {
    struct Particle : Object, IVillageDecoParticle {
        void Pause() override { heard += "pause "; }
        void Resume() override { heard += "resume "; }
        std::string heard;
    } early, late, gone;
    VillageDecoParticleActiveFlag flag;
    flag.RegisterDecoParticle(early);
    flag.RegisterDecoParticle(gone);
    flag.SetDisable("one");
    flag.SetDisable("other");
    // Arrives while two owners hold the flag and so gets its one pause from the registration.
    flag.RegisterDecoParticle(late);
    flag.UnregisterDecoParticle(gone);
    flag.UnsetDisable("one");
    EXPECT_EQ("pause ", early.heard);
    flag.UnsetDisable("other");
    for (const Particle* particle : {&early, &late}) EXPECT_EQ("pause resume ", particle->heard);
    // It left before the last owner let go and never hears the resume.
    EXPECT_EQ("pause ", gone.heard);
}

TEST(FollowUserUpdateCache, KnowsTheLastWord) {
    FollowUserUpdateCache cache;
    cache.AddFollowUser(Mid("a"));
    cache.AddUnfollowUser(Mid("a"));
    // An empty optional is not equal to false, so this also proves that an entry exists.
    EXPECT_EQ(false, cache.TryGet(Mid("a")));
    EXPECT_EQ(std::nullopt, cache.TryGet(Mid("b")));
}

}
