/*
 * Tests the keyboard from posted events to the answers the game gets, including the split between
 * playing and typing. Each test posts input, runs a frame to let it take effect, and then asks.
 */
#include "Engine/Input/Keyboard.h"

#include "Engine/Frame/Application.h"
#include "Engine/Input/Tests/Stage.h"

namespace Nimb::Engine {

using namespace SyntheticInput;

namespace {

// Writes all it hears into one string, with a bar after each entry and compositions in brackets,
// so that one comparison checks both content and order.
struct Field : Component, TextReceiver {
    void OnText(const std::string& text) override { Heard += text + "|"; }
    void OnComposition(const std::string& text) override { Heard += "(" + text + ")|"; }
    void OnKeyStroke(KeyStroke stroke) override {
        Heard += (stroke.WithControl ? "Control+" : "") + EnumName(stroke.Key) + "|";
    }
    std::string Heard;
};

}

using KeyboardTest = Stage;

TEST_F(KeyboardTest, KnowsWhatWentDownInThisFrameAlone) {
    Strike(Key::Escape);
    Frame();
    EXPECT_TRUE(Keyboard::WentDown(Key::Escape));
    EXPECT_TRUE(Keyboard::WentUp(Key::Escape));
    EXPECT_FALSE(Keyboard::IsHeld(Key::Escape));
    // A frame without events must still forget the changes of the one before.
    Frame();
    EXPECT_FALSE(Keyboard::WentDown(Key::Escape));
}

TEST_F(KeyboardTest, GivesAxesAndButtons) {
    PressKey(Key::A);
    PressKey(Key::Up);
    PressKey(Key::Space);
    Frame();
    EXPECT_EQ(-1, Keyboard::RawAxis("Horizontal"));
    EXPECT_EQ(1, Keyboard::RawAxis("Vertical"));
    EXPECT_TRUE(Keyboard::ButtonWentDown("Jump"));
    // A is still held from the first frame, so both directions count.
    PressKey(Key::Right);
    ReleaseKey(Key::Space);
    Frame();
    EXPECT_EQ(0, Keyboard::RawAxis("Horizontal")) << "left and right at once";
    EXPECT_TRUE(Keyboard::ButtonWentUp("Jump"));
    EXPECT_THROW(Keyboard::RawAxis("Sideways"), KeyNotFoundException);
}

TEST_F(KeyboardTest, LosingTheFocusReleasesKeys) {
    PressKey(Key::W);
    Frame();
    // No release is posted for W: the loss of focus alone has to bring it.
    Application::OnFocusChanged()(false);
    Frame();
    EXPECT_TRUE(Keyboard::WentUp(Key::W));
    EXPECT_EQ(0, Keyboard::RawAxis("Vertical"));
}

TEST_F(KeyboardTest, TextGoesToItsReceiverAndMovesNobody) {
    Field& field = SceneObject::Create<Field>("field");
    // Nobody receives text yet, and the field must not get it later either.
    Type("lost");
    Frame();
    // Pressed before the typing begins, so the key is not marked as writing and keeps moving the
    // axis.
    PressKey(Key::Up);
    Frame();
    TextInput::Begin(field);
    // Held from here on, which is why the strokes after it are heard with Control.
    PressKey(Key::Control);
    PressKey(Key::A);
    PressKey(Key::Enter);
    Strike(Key::Escape);
    Compose("하");
    Compose("한");
    // The empty composition is passed on as well and heard as "()".
    Compose("");
    Type("한");
    Frame();
    EXPECT_EQ("Control+Control|Control+A|Control+Enter|Control+Escape|(하)|(한)|()|한|", field.Heard);
    EXPECT_EQ(1, Keyboard::RawAxis("Vertical")) << "held since before";
    EXPECT_FALSE(Keyboard::WentDown(Key::Escape)) << "it ends the typing alone";
    // The field goes while it is still the receiver. Receiver must then give null.
    DestroyImmediate(&field.Owner());
    Type("x");
    // Enter went down while the field was typing, so its release stays hidden although the field
    // is gone. A is still held, but marked in the same way, and gives no axis.
    ReleaseKey(Key::Enter);
    Frame();
    EXPECT_EQ(nullptr, TextInput::Receiver());
    EXPECT_EQ(0, Keyboard::RawAxis("Horizontal"));
    EXPECT_FALSE(Keyboard::ButtonWentUp("Submit")) << "it ended a line of text";
    // A new press without a receiver clears the mark, so this release counts again.
    Strike(Key::Enter);
    Frame();
    EXPECT_TRUE(Keyboard::ButtonWentUp("Submit"));
}

}
