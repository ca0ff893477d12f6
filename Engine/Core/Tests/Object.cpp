/*
 * Checks links between objects when one side goes away or fails: handles to deleted objects,
 * subscriptions that outlive their event, log listeners that throw and a slot whose answerer
 * leaves. Popup serves the handle, hold and event tests as the object that dies. The log tests
 * swap the process's stderr for a broken one and must put it back, or later output would be lost.
 */
#include "Engine/Core/Object.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include "Engine/Core/Event.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Slot.h"

namespace Nimb::Engine {

struct ExitButton {
    virtual ~ExitButton() = default;
    virtual int Press() = 0;
};

struct Popup : Object, ExitButton {
    explicit Popup(bool& deletedFlag) : deleted(deletedFlag) {}
    ~Popup() override { deleted = true; }
    int Press() override { return 7; }
    void OnMoney(int amount) { money += amount; }
    // Refers to a flag of the test, which can still be read after the object is gone.
    bool& deleted;
    int money = 0;
};

TEST(Handle, ReadsAsNullOnceItsObjectIsGone) {
    bool deleted = false;
    auto popup = MakeOwned<Popup>(deleted);
    const Handle<ExitButton> button(popup.get());
    // Goes through a handle of the derived type, so the conversion has to carry the object's life
    // along; ExitButton itself is no Object.
    const Handle<ExitButton> copied = Handle<Popup>(popup.get());
    EXPECT_EQ(7, button->Press());
    popup.reset();
    EXPECT_TRUE(deleted);
    EXPECT_FALSE(button);
    EXPECT_TRUE(copied == nullptr);
    EXPECT_THROW(button->Press(), MissingObjectException);
}

TEST(LifeHold, KeepsTheShellOfADeadObject) {
    bool deleted = false;
    auto popup = MakeOwned<Popup>(deleted);
    const Handle<Popup> handle(popup.get());
    {
        const LifeHold hold(*popup);
        popup.reset();
        // The object is dead to its handles at once, but its destructor waits until the hold
        // leaves the block.
        EXPECT_FALSE(handle);
        EXPECT_FALSE(deleted);
    }
    EXPECT_TRUE(deleted);
}

TEST(Event, CallsTheListAsItWasButSkipsWhatWasRemoved) {
    Event<> event;
    std::string calls;
    // Declared ahead of the first listener, which captures it by reference and disposes of it
    // during the call.
    Subscription second;
    auto first = event.Subscribe([&] {
        calls += "1";
        second.Dispose();
        event.Subscribe([&] { calls += "new"; }).Dispose();
    });
    second = event.Subscribe([&] { calls += "2"; });
    auto third = event.Subscribe([&] { calls += "3"; });
    event();
    // The second listener is removed before its turn comes, and the one added during the call is
    // not heard either.
    EXPECT_EQ("13", calls);
    EXPECT_EQ(2u, event.Count());
}

TEST(Event, NamesListenersByTargetAndOperation) {
    bool deleted = false;
    auto popup = MakeOwned<Popup>(deleted);
    Event<int> event;
    event.Add(*popup, &Popup::OnMoney);
    event.Add(*popup, &Popup::OnMoney);
    event(5);
    // Added twice, the listener is called twice: 5 + 5. Remove then takes away one of the two
    // entries, so the next call adds 1.
    EXPECT_EQ(10, popup->money);
    event.Remove(*popup, &Popup::OnMoney);
    event(1);
    EXPECT_EQ(11, popup->money);
    popup.reset();
    // One entry is still listed for the deleted popup, and the call must pass it by.
    event(1);
}

TEST(Event, OutlivedSubscriptionsAreHarmless) {
    Subscription subscription;
    {
        Event<> event;
        subscription = event.Subscribe([] {});
    }
    subscription.Dispose();
    subscription.Dispose();
}

TEST(Log, TellsItsListeners) {
    std::vector<LogLine> lines;
    {
        Log::Listener listener([&](const LogLine& line) { lines.push_back(line); });
        RunLogged([] { throw FormatException("no number"); });
    }
    Log::Info("unheard");
    ASSERT_EQ(1u, lines.size());
    EXPECT_EQ("FormatException: no number", lines[0].Text);
    EXPECT_NE(std::string::npos, lines[0].StackTrace.find("Nimb::Engine::RunLogged("));
}

namespace {
struct Nameless : Object {
    std::string ToString() const override { throw InvalidOperationException("no name"); }
};
}

TEST(Log, NeverFails) {
    const Nameless context;
    std::string heard;
    // Throws a plain string, which a handler for std::exception would not catch.
    const Log::Listener failing([](const LogLine&) { throw "deaf"; });
    const Log::Listener listener([&](const LogLine& line) {
        heard += line.Text + (line.Context == &context ? "!" : "?");
        // Logging from inside a listener must not come back to it, or this would never end.
        Log::Info("echo");
    });
    // Nothing more can be written here.
    const int errors = dup(STDERR_FILENO);
    // Writes to /dev/full fail as on a full disk.
    ASSERT_TRUE(std::freopen("/dev/full", "w", stderr));
    Log::Error("disk full", &context);
    std::fflush(stderr);
    dup2(errors, STDERR_FILENO);
    close(errors);
    EXPECT_EQ("disk full!", heard);
}

TEST(Log, OutlivesItsReader) {
    int ends[2];
    ASSERT_EQ(0, pipe(ends));
    // With the reading end closed, a write raises SIGPIPE, which by default ends the process.
    // Getting to the end of the test is the proof.
    close(ends[0]);
    const int errors = dup(STDERR_FILENO);
    dup2(ends[1], STDERR_FILENO);
    Log::Error("unread");
    std::fflush(stderr);
    dup2(errors, STDERR_FILENO);
    for (const int file : {ends[1], errors}) close(file);
}

TEST(Slot, AsksTheOneWhoHasTheJob) {
    Slot<int(int)> slot;
    EXPECT_THROW(slot(1), InvalidOperationException);
    {
        const Subscription job = slot.Take([](int value) { return value * 2; });
        EXPECT_EQ(6, slot(3));
        EXPECT_THROW(slot.Take([](int value) { return value; }).Dispose(), InvalidOperationException);
    }
    EXPECT_FALSE(slot.IsTaken());
}

}
