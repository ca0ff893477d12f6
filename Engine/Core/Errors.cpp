#include "Engine/Core/Errors.h"

#include "Engine/Core/TypeName.h"

namespace Nimb::Engine {

std::string DescribeError(const std::exception_ptr& error) {
    if (!error) return "no error";
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& caught) {
        return TypeName(typeid(caught)) + ": " + caught.what();
    } catch (...) {
        return "an unknown error";
    }
}

}
