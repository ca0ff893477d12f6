#include "Engine/Native/Device/Activity.h"

#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::Engine {

namespace {

class Folder : public NativeObject {
public:
    explicit Folder(std::filesystem::path path) : _path(std::move(path)) {
        Method("getAbsolutePath", &Folder::GetAbsolutePath);
    }

private:
    std::string GetAbsolutePath() { return _path.string(); }

    std::filesystem::path _path;
};

class CurrentActivity : public NativeObject {
public:
    CurrentActivity() {
        Method("get", &CurrentActivity::Get);
        Method("set", &CurrentActivity::Set);
        Method("onApplicationPause", &CurrentActivity::OnApplicationPause);
    }

private:
    NativeReference Get() { return Activity::Current(); }
    void Set(const NativeReference&) {}
    void OnApplicationPause(bool) {}
};

class Player : public NativeObject {
public:
    Player() { Field("currentActivity", &Player::_activity); }

private:
    NativeReference _activity = Activity::Current();
};

const RegisterNativeClass<CurrentActivity> registeredCurrentActivity("com.quintarel.plugin.base.CurrentActivity");
const RegisterNativeClass<Player> registeredPlayer("com.nimb.engine.Player");

}

LaunchIntent::LaunchIntent() {
    Method("getStringExtra", &LaunchIntent::GetStringExtra);
    Method("putExtra", &LaunchIntent::PutExtra);
}

Activity::Activity() {
    Method("getIntent", &Activity::GetIntent);
    Method("getFilesDir", &Activity::GetFilesDir);
}

std::shared_ptr<Activity> Activity::Current() {
    static const auto current = std::make_shared<Activity>();
    return current;
}

NativeReference Activity::GetFilesDir() { return std::make_shared<Folder>(Paths::PersistentData()); }

}
