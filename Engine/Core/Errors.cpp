/*
 * Holds the members of the exception base and turns a stored error into text.
 */
#include "Engine/Core/Errors.h"

#include "Engine/Core/TypeName.h"

namespace Nimb::Engine {

// Each place that throws would hold these if they stood in the header.
Exception::Exception(const std::string& message) : std::runtime_error(message) {}
Exception::Exception(const std::string& message, std::exception_ptr inner)
    : std::runtime_error(message), _inner(std::move(inner)) {}
Exception::Exception(const Exception& other) = default;
Exception::~Exception() = default;

std::string DescribeError(const std::exception_ptr& error) {
    // Rethrowing a null pointer is undefined, so this case has to end before it.
    if (!error) return "no error";
    try {
        // The type of the stored error shows only when it is thrown again; the handlers below
        // catch it at once.
        std::rethrow_exception(error);
    } catch (const std::exception& caught) {
        return TypeName(typeid(caught)) + ": " + caught.what();
    } catch (...) {
        return "an unknown error";
    }
}

}
