#include "Engine/Core/TypeName.h"

#include "Engine/Core/Demangle.h"

namespace Nimb::Engine {

namespace {

// Template arguments keep their own namespaces, so only separators outside of them count.
std::size_t LastSeparator(const std::string& name) {
    int depth = 0;
    for (std::size_t i = name.size(); i-- > 1;) {
        if (name[i] == '>') ++depth;
        if (name[i] == '<') --depth;
        if (depth == 0 && name[i] == ':' && name[i - 1] == ':') return i + 1;
    }
    return 0;
}

}

std::string TypeName(const std::type_info& type) {
    // Its own name is that of a template with many arguments.
    if (type == typeid(std::string)) return "String";
    const std::string name = Demangle(type.name());
    return name.substr(LastSeparator(name));
}

std::string FullTypeName(const std::type_info& type) {
    std::string name = Demangle(type.name());
    for (std::size_t at = name.find("::"); at != std::string::npos; at = name.find("::", at)) name.replace(at, 2, ".");
    return name;
}

}
