#pragma once

#include <string>
#include <string_view>

namespace Nimb::Engine {

// A state or parameter of an animator, by its name or by the number that stands for the name.
class AnimatorName {
public:
    constexpr AnimatorName(int hash) : _hash(hash) {}
    constexpr AnimatorName(std::string_view name) : _hash(ToHash(name)) {}
    constexpr AnimatorName(const char* name) : AnimatorName(std::string_view(name)) {}
    constexpr AnimatorName(const std::string& name) : AnimatorName(std::string_view(name)) {}

    constexpr int Hash() const { return _hash; }
    constexpr bool operator==(const AnimatorName&) const = default;

private:
    static constexpr int ToHash(std::string_view name) {
        unsigned hash = 2166136261u;
        for (const char letter : name) hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619u;
        return static_cast<int>(hash);
    }

    int _hash;
};

}
