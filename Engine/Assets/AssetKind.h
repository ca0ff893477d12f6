#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "Engine/Assets/Fwd.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"

namespace Nimb::Engine {

// What was made from a file. It takes along what belongs to it alone.
using LoadedAsset = std::unique_ptr<EngineObject, std::function<void(EngineObject*)>>;

// Gives the assets that a file refers to by their keys. One that cannot be had is logged and null.
using FindAsset = std::function<Object*(std::string_view key, const WantedObject& wanted)>;

// The second half of reading a file, for the main thread.
using MakeAsset = std::function<LoadedAsset(const FindAsset& find)>;

// A type of assets that files can hold.
struct AssetKind {
    // What manifests call it.
    std::string Name;
    // The class, and its bases that one can ask for as well.
    std::vector<const std::type_info*> Types;
    // The first half of reading a file. Runs on any thread.
    MakeAsset (*Read)(std::string content);
    // The name of another kind whose files it reads as well. May be empty.
    std::string AlsoReads = {};

    // Null when there is none.
    static const AssetKind* Find(std::string_view name);
    static const AssetKind* Find(const std::type_info& type);
    static void Register(AssetKind kind);
};

struct RegisterAssetKind {
    explicit RegisterAssetKind(AssetKind kind) { AssetKind::Register(std::move(kind)); }
};

// For types that describe themselves as a record: settings, clips, timelines. Stands in the type's source file:
//     const RegisterSettings<CameraDistanceLimitConfig> registered;
template <class T>
struct RegisterSettings {
    RegisterSettings() { AssetKind::Register({TypeName<T>(), {&typeid(T)}, &Read}); }

private:
    static MakeAsset Read(std::string content);
};

// Reads a record in which references are keys of other assets.
void ReadSettings(std::string_view content, const FindAsset& find, FunctionRef<void(JsonReader&)> read);

template <class T>
MakeAsset RegisterSettings<T>::Read(std::string content) {
    return [content = std::move(content)](const FindAsset& find) {
        auto settings = std::make_unique<T>();
        ReadSettings(content, find, [&](JsonReader& reader) { JsonForm<T>::Read(reader, *settings); });
        return LoadedAsset(settings.release(), Retirement());
    };
}

}
