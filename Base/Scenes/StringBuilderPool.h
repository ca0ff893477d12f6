#pragma once

#include <string>

// Texts that keep their memory, for what is put together in every frame.
namespace Nimb::Base::StringBuilderPool {

std::string Borrow();
void Return(std::string builder);
// A copy of just the size.
std::string ToStringAndReturn(std::string builder);

// Borrows for as long as it lives.
class BorrowScope {
public:
    BorrowScope() : _sb(Borrow()) {}
    ~BorrowScope() { Return(std::move(_sb)); }
    BorrowScope(const BorrowScope&) = delete;
    BorrowScope& operator=(const BorrowScope&) = delete;

    std::string& operator*() { return _sb; }
    std::string* operator->() { return &_sb; }

private:
    std::string _sb;
};

}
