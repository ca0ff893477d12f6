/*
 * Gives the program's errors one root that carries a message and, if there is one, the error
 * behind it. The types below it add no data and differ only in what a handler can catch. A handler
 * for a base also takes what derives from it, so one for FileNotFoundException must stand before
 * one for IoException.
 */
#pragma once

#include <exception>
#include <stdexcept>
#include <string>

namespace Nimb::Engine {

// What every failure of the program derives from.
class Exception : public std::runtime_error {
public:
    explicit Exception(const std::string& message);
    Exception(const std::string& message, std::exception_ptr inner);
    // Declaring this leaves the class without an implicit move constructor, so moving an exception
    // copies it.
    Exception(const Exception& other);
    ~Exception() override;

    std::string Message() const { return what(); }
    std::exception_ptr Inner() const { return _inner; }

private:
    // Null when only a message was given. Copies of the exception share the inner error and keep
    // it alive.
    std::exception_ptr _inner;
};

struct ArgumentException : Exception {
    using Exception::Exception;
};
struct ArgumentNullException : ArgumentException {
    using ArgumentException::ArgumentException;
};
struct ArgumentOutOfRangeException : ArgumentException {
    using ArgumentException::ArgumentException;
};
struct IndexOutOfRangeException : Exception {
    using Exception::Exception;
};
struct KeyNotFoundException : Exception {
    using Exception::Exception;
};
struct InvalidOperationException : Exception {
    using Exception::Exception;
};
struct InvalidCastException : Exception {
    using Exception::Exception;
};
struct FormatException : Exception {
    using Exception::Exception;
};
struct OverflowException : Exception {
    using Exception::Exception;
};
struct NotSupportedException : Exception {
    using Exception::Exception;
};
struct TimeoutException : Exception {
    using Exception::Exception;
};
struct IoException : Exception {
    using Exception::Exception;
};
struct FileNotFoundException : IoException {
    using IoException::IoException;
};

// Something was used that is null or was destroyed.
struct MissingObjectException : Exception {
    using Exception::Exception;
};

struct OperationCancelledException : Exception {
    // The inherited constructors all need a message, so throwing without one takes this
    // constructor.
    OperationCancelledException() : Exception("The operation was cancelled.") {}
    using Exception::Exception;
};

// The text of a caught error, whatever its kind.
std::string DescribeError(const std::exception_ptr& error);

}
