/*
 * Tests the camera commands of dialogues, the easing names and the spin of two-shots. The fixture
 * binds what the commands need to the scene's container, registers the provider and then runs
 * commands through the registry, as a dialogue would. Places are told apart by the x of the camera
 * arm's root alone, and time passes only through Frames.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Errors.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Features/Dialogues/Cameras/CameraFuncProvider.h"
#include "Features/Dialogues/Cameras/EasingFunction.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/Dialogues/Characters/CharacterRepo.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Installers/CameraArmInstaller.h"

namespace Nimb::Game {

// Fills the factory that the repo asks for; no test here needs a character.
struct NobodyElse : Object, ICharacterFactory {
    std::shared_ptr<Character> OwnedPipo(int) const override { return nullptr; }
    std::shared_ptr<Character> OwnedPipo(PerkKey) const override { return nullptr; }
    std::shared_ptr<Character> PipoByKey(PerkKey) const override { return nullptr; }
    std::shared_ptr<Character> Npc(const NpcKey&) const override { return nullptr; }
    std::shared_ptr<Character> Npc(VillageInteractionObjectKey) const override { return nullptr; }
    std::string RandomVoice() const override { return ""; }
};

// A dialogue beside a camera that looks at the origin.
class DialogueCameras : public testing::Test {
protected:
    DialogueCameras() {
        Inject(camera.Owner(), container);
        container.BindSingle(characters);
        container.BindSingle(funcs);
        funcs.Register<CameraFuncProvider>();
        Frames(1);
    }
    // Runs before the members of the fixture are destroyed.
    void TearDown() override { FrameLoop::Shutdown(); }
    // A frame lasts 0.05 seconds, so 20 of them make one second.
    static void Frames(int count) {
        while (count-- > 0) FrameLoop::Run(0.05f);
    }
    Task<> Run(DialogueFuncType command, CommandArguments arguments) {
        return (*funcs.TryGet(command))(std::move(arguments));
    }
    // Registers the place under a name such as "at100" and puts the arm back to the origin, so
    // that a blend to it has a way to go. The name drops any fraction of x.
    void MoveTo(float x) {
        camera.CameraArm->SetRootPosition({x, 0});
        Run(DialogueFuncType::CameraRegister, {"at" + std::to_string(static_cast<int>(x))});
        camera.CameraArm->SetRootPosition({});
    }
    float Place() const { return camera.CameraArm->RootPosition().X; }

    // The order matters, since members are built from those above them: the camera and the
    // registry of functions from the container, the repo from the registry and the factory.
    Container& container = Scenes::Active().GetContainer();
    CameraSystem& camera = CameraArmInstaller::InstallBindings(container);
    NobodyElse factory;
    CharacterRegistry registry;
    CharacterRepo characters{registry, factory};
    DialogueFuncRegistry funcs{container};
};

TEST_F(DialogueCameras, BlendToOneAfterTheOtherAndBack) {
    using enum DialogueFuncType;
    Run(CameraUnregister, {"none"});
    MoveTo(100);
    MoveTo(200);
    const Task<> first = Run(CameraTransitionTo_3, {"at100", "1", "Linear"});
    Frames(10);
    // 10 frames are half of the one second, so a linear blend has come half of the 100.
    EXPECT_NEAR(50, Place(), 1);
    const Task<> second = Run(CameraTransitionTo_3, {"at200", "1", "Linear"});
    Frames(4);
    EXPECT_TRUE(first.IsCompleted());
    // The second blend starts where the first was cut off: after 4 frames, 0.2 of the 150 from 50
    // to 200 is done, and 50 + 30 = 80. The first task ends here although its place was never
    // reached.
    EXPECT_NEAR(80, Place(), 1);
    Frames(20);
    EXPECT_TRUE(second.IsCompleted());
    EXPECT_NEAR(200, Place(), 0.1f);
    // Without a duration the task is finished at once, but the arm follows only with the next
    // frame.
    EXPECT_TRUE(Run(CameraTransitionToOriginal_1, {"0"}).IsCompleted());
    Frames(1);
    EXPECT_NEAR(0, Place(), 0.1f);
    // An error kept in the task comes out with GetResult.
    EXPECT_THROW(Run(CameraTransitionTo_2, {"nowhere", "1"}).GetResult(), KeyNotFoundException);
}

TEST(Easings, AreNamedByStories) {
    for (const EnumEntry& entry : EnumEntries<EasingFunction>()) {
        const BlendEaseMethod ease = ParseEasing(entry.Name);
        EXPECT_NEAR(0, ease(0), 0.001f) << entry.Name;
        EXPECT_NEAR(1, ease(1), 0.001f) << entry.Name;
    }
    // Digits are taken as well as names. Half way, this curve is at a quarter, as a square would
    // be.
    EXPECT_FLOAT_EQ(0.25f, ParseEasing("0")(0.5f));
    EXPECT_THROW(ParseEasing("easeInQuad"), ArgumentException);
}

TEST(TwoShots, TurnAwayFromALevelLine) {
    // The second direction is the first one turned by 30 degrees, 0.866 and 0.5 being the cosine
    // and sine. That is more than the 10 given, so nothing is added; the level line gets the full
    // 10.
    const auto spin = &CameraFuncProvider::GetRootSpinInDeadZone;
    EXPECT_NEAR(10, spin({1, 0, 0}, 0, 10), 0.01f);
    EXPECT_NEAR(0, spin({0.866f, 0, 0.5f}, 0, 10), 0.01f);
    EXPECT_NEAR(30, spin({1, 0, 0}, 30, 0), 0.01f);
}

}
