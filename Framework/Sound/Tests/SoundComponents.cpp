/*
 * Tests the sound components from outside: each builds one, lets frames pass or sends it calls,
 * and compares the names of the sounds that started. TakeStarted also empties the list, so each
 * check sees only what came after the one before.
 */
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Sound/SfxAnimationBehaviours.h"
#include "Framework/Sound/SoundEventCatalog.h"
#include "Framework/Sound/SoundPlayBehaviours.h"
#include "Framework/Sound/SoundPlayOneShotBehaviours.h"
#include "Framework/Sound/Tests/SoundTest.h"

namespace Nimb::Framework {

TEST_F(SoundTest, EveryButtonThatCodeMakesIsHeard) {
    SceneObject& original = Templates::Create("original", {&ComponentClass::Of<RectTransform>()});
    Controls::AddButton("ok", original.GetTransform(), "OK");
    const SceneObject& screen = Templates::Instantiate(original, nullptr, container);
    auto* button = screen.GetComponentInChildren<Button>();
    PointerEventData click;
    const auto tap = [&] { PointerEvents::Send(&button->Owner(), &IPointerClickHandler::OnPointerClick, click); };
    tap();
    EXPECT_EQ("tap ", ear.TakeStarted());
    // The same click on a button that cannot be used gives the other sound instead of silence.
    button->Interactable = false;
    tap();
    EXPECT_EQ("refusal ", ear.TakeStarted());
}

TEST_F(SoundTest, OneShotComponentsPlayAtTheirMoment) {
    // The fields come as scene data may hold them: triggers by name or number, where 3 is Enabled
    // and 999 is None, and events by path or by id. Each component goes through enabling, start
    // and disabling, yet is heard at most once.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"_triggerType": "Started", "_soundEventType": "TapEnableButton"})", "tap "},
        {R"({"_triggerType": 3, "_event": "event:/se/saw"})", "saw "},
        {R"({"_triggerType": 999, "_event": "event:/se/saw"})", ""},
        {R"({"_triggerType": "Disabled", "_event": "00000000-0000-0000-0000-000000000002"})", "refusal "},
    };
    for (const auto& [fields, heard] : cases) {
        auto& sound = Make<SoundPlayOneShotBehaviour>(fields);
        Frames(1);
        sound.SetEnabled(false);
        EXPECT_EQ(heard, ear.TakeStarted()) << fields;
    }
    // Once, although the title scene's form also looks again when it starts.
    Make<TitleSoundPlayOneShotBehaviour>(R"({"_triggerType": "Enabled", "_soundEventType": "TapEnableButton"})");
    Frames(1);
    EXPECT_EQ("tap ", ear.TakeStarted());
    EXPECT_THROW(SoundPlayOneShotBehaviourBase::GetEventName(SoundEventType::None), ArgumentOutOfRangeException);
}

TEST_F(SoundTest, RepeatingSoundsEndWithTheirObject) {
    auto& saw = Make<SoundPlay3DBehaviour>(R"({"_event": "event:/se/saw", "_repeatInterval": 0.25})");
    Frames(6);
    // One from the enabling and two from the repeating.
    EXPECT_EQ("saw saw saw ", ear.TakeStarted());
    saw.Owner().SetActive(false);
    Frames(6);
    EXPECT_EQ("", ear.TakeStarted());
    // Deactivating runs OnDisable, which ends the repeating and empties the instance.
    EXPECT_FALSE(saw.EventInstance);
}

TEST_F(SoundTest, SlidersTickAsTheyMoveAlong) {
    SlideSoundPlayer slider(player, 0.05f);
    // The values are 0.03, 0.06, 0.09 and 0.12 with a threshold of 0.05. The tick at 0.06 makes
    // that the new origin; 0.09 is only 0.03 away from it, and 0.12 ticks again.
    for (int step = 1; step <= 4; ++step) slider.HandleSlideEvent(0.03f * static_cast<float>(step));
    EXPECT_EQ("tick tick ", ear.TakeStarted());
}

TEST_F(SoundTest, VoicesAreChosenByWhoSpeaks) {
    SoundEventCatalog::SimplePipo voices;
    voices._audioEmotionKey = {"happy", "sad"};
    // The first argument 1 gives type_02. The negative number still finds one of the two keys,
    // here the second.
    EXPECT_EQ("event:/se/char/touch/type_02/sad", voices.GetEventName(1, -7));
    EXPECT_THROW(voices.GetEventName(2, 0), ArgumentOutOfRangeException);
}

TEST_F(SoundTest, LoopingAnimationsFallSilentNearTheListener) {
    SceneObject::Create<SoundListener>("Ear");
    auto& saw = Make<SfxAnimationEventImprovedPlayBehaviour>(R"({"_playLimit": 1})");
    SfxAnimationEvent event;
    event.EventReference = EventReference::FromPath("event:/se/saw");
    for (int round = 0; round < 4; ++round) {
        saw.PlayOneShot(&event);
        saw.IncreasePlayCount();
    }
    // Of four rounds with a limit of 1, the first two are heard and the last two are not.
    EXPECT_EQ("saw saw ", ear.TakeStarted());
    EXPECT_EQ(1u, saw.EventInstanceList.size());
    // Far away it begins to count anew.
    saw.GetTransform().SetPosition({100, 0, 0});
    saw.PlayOneShot(&event);
    saw.GetTransform().SetPosition({});
    saw.PlayOneShot(&event);
    // One from far away and one after the return, which would have stayed silent had the old count
    // still held.
    EXPECT_EQ("saw saw ", ear.TakeStarted());
    Sound::MuteAll(true);
    saw.PlayOneShot(&event);
    EXPECT_EQ("", ear.TakeStarted());
    // The mute holds for all sound, so it must end before the next component is listened to.
    Sound::MuteAll(false);

    auto& old = Make<SfxAnimationEventPlayBehaviour>();
    for (int round = 0; round < 5; ++round) old.PlayOneShot(&event);
    // This one falls silent after three of five calls, without any call of IncreasePlayCount.
    EXPECT_EQ("saw saw saw ", ear.TakeStarted());
}

}
