/*
 * Checks who gets a press of the Escape key. Actions lie on a stack and a press goes from the
 * newest downwards until one takes it; a handler added through BackKeyManager comes before the
 * root handler, and fallbacks come last. Each test pushes actions that write a word into a shared
 * string, presses the key and compares what was written. The later tests cover presses that are
 * ignored during loading, components that take presses while they are enabled, and the question
 * whether to quit.
 */
#include "Base/Types/PlayerKeys.h"
#include "Engine/Input/SyntheticInput.h"
#include "Framework/System/BackKey/BackKeyBehaviours.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/BackKey/BackKeyIgnoreHandler.h"
#include "Framework/System/BackKey/BackKeyInvokeActionBehaviour.h"
#include "Framework/System/BackKey/OpenQuitPopupOnBackKey.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/IYesNoPopupOpener.h"
#include "Framework/System/InputFlagInstaller.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

class BackKeys : public SystemTest {
protected:
    BackKeys() { InputFlagInstaller::InstallBindings(container); }

    // Returns what this press alone has caused: the exchange empties the string, so nothing
    // carries over into the next expectation. The frame is needed for the key to be handled.
    std::string Press() {
        SyntheticInput::Strike(Key::Escape);
        Frames(1);
        return std::exchange(heard, {});
    }
    // Keeps just the pointer, so the text has to outlive the action, as a literal does. The
    // warning about destroyed owners names this function as the place the action came from.
    BackKeyHandler::Action Hear(const char* what) {
        return [this, what] { heard += what; };
    }
    BackKeyHandler& Root() { return container.Resolve<BackKeyHandler>(); }

    std::string heard;
    Object owner, other;
};

TEST_F(BackKeys, GoToTheNewestThatWantsThem) {
    EXPECT_EQ("", Press());
    Root().Push(owner, Hear("old"));
    Root().PushFallback(owner, Hear("last"));
    Root().PushFallback(owner, Hear("never"));
    Root().PushOneShot(owner, Hear("once"));
    // The comma operator writes "? " and then returns false, which means that the press isn't
    // wanted and goes on to the next action.
    Root().PushOptional(other, [this] { return heard += "? ", false; });
    EXPECT_EQ("? once", Press());
    EXPECT_EQ("? old", Press());
    Root().Erase(other);
    // Erase drops the plain actions of an owner but not its fallbacks: "last" belongs to the same
    // owner and still answers. Among fallbacks the first one pushed wins, so "never" isn't heard.
    Root().Erase(owner);
    EXPECT_EQ("last", Press());

    auto& manager = container.Resolve<BackKeyManager>();
    auto popup = manager.CreateAndAddHandler();
    popup->PushDoNothing(owner);
    EXPECT_EQ("", Press());
    // Destroying the handler takes it off the stack, and with it the action that swallowed the
    // press.
    popup.reset();
    EXPECT_EQ("last", Press());
    EXPECT_EQ("", TakeLog());
}

TEST_F(BackKeys, SkipOwnersThatForgotToLeave) {
    Root().Push(owner, Hear("old"));
    {
        Object gone;
        Root().Push(gone, Hear("gone"));
    }
    EXPECT_EQ("old", Press());
    // The dead entry is passed over within the same press, with one warning, and is removed by
    // that; the second press finds nothing to complain about.
    EXPECT_THAT(TakeLog(), testing::HasSubstr("Registered object is destroyed: BackKeys.Hear"));
    EXPECT_EQ("old", Press());
    EXPECT_EQ("", TakeLog());
}

TEST_F(BackKeys, MayCloseTheScreenThatHandlesThem) {
    auto popup = container.Resolve<BackKeyManager>().CreateAndAddHandler();
    Root().Push(owner, Hear("below"));
    // The action destroys the very handler that is running it. The press still counts as taken, so
    // "below" has to wait for the next one.
    popup->PushOneShot(owner, [&] { popup.reset(); });
    EXPECT_EQ("", Press());
    EXPECT_EQ("below", Press());
}

TEST_F(BackKeys, AreDeadWhileIgnored) {
    struct Lock : DumbFeatureLock {
        bool IsLocked(const ManagedFeature&) const override { return isLocked; }
        bool isLocked = false;
    } lock;
    struct Alert : IAlert {
        void Pop(const TextKey& text) override { shown += text.Text(); }
        std::string shown;
    } alert;
    BackKeyIgnoreHandler handler(lock, alert);
    container.BindSingle<IAlert>(alert);
    container.Resolve<BackKeyManager>().SetBackKeyIgnoreHandler(&handler);
    Root().Push(owner, Hear("back"));
    auto& control = Make<BackKeyInvokeActionBehaviour>();
    control.Execute();
    EXPECT_EQ("back", std::exchange(heard, {}));

    {
        const LoadingFlagScope waiting(container.Resolve<ILoadingFlag>());
        // Loading alone swallows the press without a word. Once the feature lock is on as well,
        // the player is told why.
        EXPECT_EQ("", Press());
        EXPECT_EQ("", alert.shown);
        lock.isLocked = true;
        EXPECT_EQ("", Press());
        EXPECT_EQ("$client.RoamingMode.NoticeFeatureLockBackButton", std::exchange(alert.shown, {}));
        // A control in the interface throws where the key is merely swallowed, and it shows a
        // different text.
        EXPECT_THROW(control.Execute(), BackKeyIgnoredException);
        EXPECT_EQ("$client.Tutorial.AlertFeatureLocked", alert.shown);

        // While this component is active, presses get through in spite of both loading and lock.
        SceneObject& mute = Make<MuteBackKeyIgnoreBehaviour>().Owner();
        EXPECT_EQ("back", Press());
        mute.SetActive(false);
        EXPECT_EQ("", Press());
    }
    // The lock is still on here. The end of the loading scope is what lets the press through, so
    // the lock by itself doesn't stop the key.
    EXPECT_EQ("back", Press());
}

TEST_F(BackKeys, AreTakenByPartsOfTemplates) {
    Root().Push(owner, Hear("below"));
    auto& trigger = Make<BackKeyTriggerBehaviour>();
    trigger.AddAction(Hear("trigger"));
    Frames(1);
    EXPECT_EQ("trigger", Press());
    // Newer than the trigger, so it gets the press first and keeps it.
    SceneObject& block = Make<BackKeyBlockBehaviour>().Owner();
    EXPECT_EQ("", Press());
    block.SetActive(false);
    trigger.SetEnabled(false);
    EXPECT_EQ("below", Press());
    // Switched on again so that both objects' destruction is covered too: the trigger is destroyed
    // while it is enabled, and it must leave no entry behind that would cause a warning.
    trigger.SetEnabled(true);
    DestroyImmediate(&trigger.Owner());
    DestroyImmediate(&block);
    EXPECT_EQ("below", Press());
    EXPECT_EQ("", TakeLog());
}

TEST_F(BackKeys, AskToQuitWhenNobodyElseWantsThem) {
    struct Popups : IYesNoPopupOpener {
        Task<> OpenYesNoPopupAsync(const TextKey& text, std::function<void()> onYes) override {
            asked += text.Text();
            // The callback is kept and not called, so nothing in this test really quits.
            yes = onYes;
            return {};
        }
        std::string asked;
        std::function<void()> yes;
    } popups;
    container.BindSingle<IYesNoPopupOpener>(popups);
    container.BindSingle(EngineApp::Instance());
    container.BindInterfacesAndSelfSingle<OpenQuitPopupOnBackKey>();
    auto& quit = container.Resolve<OpenQuitPopupOnBackKey>();
    // Pushed after the quit question has registered itself, this action gets the first press; the
    // question comes up just when nothing else is left.
    Root().PushOneShot(owner, Hear("first"));
    EXPECT_EQ("first", Press());
    EXPECT_EQ("", popups.asked);
    Press();
    EXPECT_EQ("$client.Common.AskQuit", std::exchange(popups.asked, {}));
    Make<OpenQuitPopupActionBehaviour>().Execute();
    EXPECT_EQ("$client.Common.AskQuit", std::exchange(popups.asked, {}));
    quit.Dispose();
    Press();
    EXPECT_EQ("", popups.asked);
}

}
