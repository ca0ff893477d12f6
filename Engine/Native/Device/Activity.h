#pragma once

#include "Engine/Core/Dictionary.h"
#include "Engine/Native/NativeObject.h"

namespace Nimb::Engine {

// Tells why the game was started, by texts with names.
class LaunchIntent : public NativeObject {
public:
    LaunchIntent();

private:
    std::string GetStringExtra(const std::string& name) { return _extras.ContainsKey(name) ? _extras[name] : ""; }
    void PutExtra(const std::string& name, const std::string& text) { _extras[name] = text; }

    Dictionary<std::string, std::string> _extras;
};

// The running game, as the device sees it.
class Activity : public NativeObject {
public:
    Activity();
    // The only one.
    static std::shared_ptr<Activity> Current();

private:
    NativeReference GetIntent() { return _intent; }
    NativeReference GetFilesDir();

    NativeReference _intent = std::make_shared<LaunchIntent>();
};

}
