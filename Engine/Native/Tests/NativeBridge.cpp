/*
 * Tests the bridge between the game and native objects: calls by name, messages to scene objects
 * and callbacks to delegates. Counter is the object that is called, Ear the component that gets
 * messages and Recorder the delegate. Calls return their result at once, while messages and
 * callbacks arrive later, so those tests run frames before they look.
 */
#include "Engine/Core/Log.h"
#include "Engine/Native/Tests/NativeTest.h"

namespace Nimb::Engine {

namespace {

struct Counter : NativeObject {
    Counter() {
        Method("add", &Counter::Add);
        Method("join", &Counter::Join);
        Method("another", &Counter::Another);
        Method("isSame", &Counter::IsSame);
        Field("total", &Counter::total);
    }
    std::int64_t Add(std::int64_t amount) { return total += amount; }
    // The count comes first, then the last text: {"a", "b"} gives "2b" and an empty list "0".
    std::string Join(const Lines& texts) { return std::to_string(texts.size()) + (texts.empty() ? "" : texts.back()); }
    NativeReference Another() { return std::make_shared<Counter>(); }
    // Compares addresses, which shows that a reference arrives as the very same object.
    bool IsSame(const std::shared_ptr<Counter>& other) { return other.get() == this; }

    std::int64_t total = 0;
};
const RegisterNativeClass<Counter> registeredCounter("test.Counter");

struct Ear : Component {
    void OnText(const std::string& text) {
        heard.push_back(text);
        // The object goes away in the middle of a delivery, so messages still queued for it find
        // no receiver.
        if (text == "end") DestroyImmediate(&Owner());
    }
    void OnNothing() { heard.push_back("nothing"); }
    void OnNumber(int) { heard.push_back("number"); }
    static void Describe(ComponentRecord<Ear>& record) {
        using Self = Ear;
        record.Operations<&Self::OnText, &Self::OnNothing, &Self::OnNumber>();
    }
    // Static, so that it outlives an Ear that destroyed itself; a test has to clear it before use.
    static inline Lines heard;
};

}

TEST_F(NativeTest, ObjectsAreCalledByNames) {
    // The class name leads to one lasting object: 3 added here is read back through a second
    // lookup, while New starts again at 0.
    NativeObject& statics = Native::Class("test.Counter");
    EXPECT_EQ(3, statics.Call<std::int64_t>("add", 3));
    EXPECT_EQ(3, Native::Class("test.Counter").Get<std::int64_t>("total"));
    const NativeReference counter = Native::New("test.Counter");
    EXPECT_EQ(0, counter->Get<std::int64_t>("total"));
    EXPECT_EQ("2b", counter->Call<std::string>("join", Lines{"a", "b"}));
    // An empty value passes for an empty list here, though it is refused where a number is
    // expected.
    EXPECT_EQ("0", counter->Call<std::string>("join", NativeValue()));
    EXPECT_TRUE(counter->Call<bool>("isSame", counter));
    EXPECT_FALSE(counter->Call<bool>("isSame", counter->Call<NativeReference>("another")));
}

TEST_F(NativeTest, WhatIsNotThereIsRefused) {
    const NativeReference counter = Native::New("test.Counter");
    const std::function<void()> cases[] = {
        [] { Native::Class("test.Missing"); },
        [] { Native::New("test.Missing"); },
        [&] { counter->Call("missing"); },
        [&] { counter->Get<int>("missing"); },
        [&] { counter->Call("add"); },
        [&] { counter->Call("add", "three"); },
        [&] { counter->Call("add", NativeValue()); },
        [&] { counter->Call("isSame", std::make_shared<Recorder>()); },
        // The total may be larger than an int.
        [&] { counter->Call<int>("add", 1); },
    };
    // Prints the index of a case that did not throw, such as 4 for "add" without an argument.
    for (const auto& call : cases) EXPECT_THROW(call(), NativeException) << &call - cases;
}

TEST_F(NativeTest, MessagesReachANamedObjectInOrder) {
    Ear::heard.clear();
    // One Ear hangs below another object and one is handed to Scenes::Keep, so names have to be
    // found in both places.
    SceneObject::Create<Ear>("child", &SceneObject::Create("root").GetTransform());
    Scenes::Keep(SceneObject::Create<Ear>("kept").Owner());
    Native::SendMessage("child", "OnText", "1");
    // Joined at once, which gives the message from the other thread a fixed place right after "1".
    std::thread([] { Native::SendMessage("kept", "OnText", "2"); }).join();
    Native::SendMessage("nobody", "OnText", "lost");
    Native::SendMessage("child", "OnMissing", "lost");
    Native::SendMessage("child", "OnNumber", "not a number");
    // The method takes no argument, so it is called all the same and the text is dropped.
    Native::SendMessage("child", "OnNothing", "unread");
    Native::SendMessage("child", "OnText", "end");
    Native::SendMessage("child", "OnText", "too late");
    EXPECT_THAT(Ear::heard, IsEmpty());
    Lines errors;
    const Log::Listener listener([&](const LogLine& line) { errors.push_back(line.Text); });
    FrameLoop::Run(0.01f);
    EXPECT_THAT(Ear::heard, ElementsAre("1", "2", "nothing", "end"));
    // Four messages did not arrive: to "nobody", to "OnMissing", the text for a number and the one
    // after "end". Together they log a single line.
    EXPECT_EQ(1, errors.size());
}

TEST_F(NativeTest, CallBacksComeFromAnotherThreadInOrder) {
    const auto recorder = std::make_shared<Recorder>();
    Native::CallBack(recorder, "onFailed", {1});
    Native::CallBack(recorder, "onMissing");
    // Neither a missing method nor a null delegate may hold up the callback that follows.
    Native::CallBack(nullptr, "onFailed", {2});
    Native::CallBack(recorder, "onFailed", {3});
    EXPECT_THAT(recorder->Take(), IsEmpty());
    EXPECT_TRUE(StepUntil([&] { return recorder->lines.size() == 2; }));
    EXPECT_THAT(recorder->Take(), ElementsAre("failed 1", "failed 3"));
    EXPECT_TRUE(recorder->isOnOtherThread);

    // Those that still wait at the end are dropped, and the next ones come through.
    Native::CallBack(recorder, "onFailed", {4});
    FrameLoop::Shutdown();
    Native::CallBack(recorder, "onFailed", {5});
    EXPECT_TRUE(StepUntil([&] { return !recorder->lines.empty(); }));
    EXPECT_THAT(recorder->Take(), ElementsAre("failed 5"));
}

}
