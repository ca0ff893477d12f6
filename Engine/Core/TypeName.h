/*
 * Gives types readable names from their type_info, short or with namespaces; typeid ignores
 * references and outer const.
 */
#pragma once

#include <string>
#include <typeinfo>

namespace Nimb::Engine {

// "PopupStack" for Nimb::Framework::PopupStack.
std::string TypeName(const std::type_info& type);

// "Nimb.Framework.PopupStack" for Nimb::Framework::PopupStack.
std::string FullTypeName(const std::type_info& type);

template <class T>
std::string TypeName() {
    return TypeName(typeid(T));
}

}
