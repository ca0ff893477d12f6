#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>

#include "Base/Records/StructureModel.h"
#include "Data/Tables/TableRules.h"
#include "Engine/Core/Errors.h"

// Rules that take code. The tool that checks the data files gives each validator the value, the tables that it asks for
// and the value's JSON text.
namespace Nimb::Data {

struct TableValidationException : Exception {
    using Exception::Exception;
    TableValidationException() : Exception("") {}
};

class ICachedLoader {
public:
    virtual ~ICachedLoader() = default;
    virtual const Data::PathTranslator& PathTranslator() = 0;
    // The error model when the file cannot be read.
    virtual const StructureModel& LoadBuildingTemplate(std::string_view filename) = 0;
    template <class Table>
    const Table& LoadTable() {
        return *static_cast<const Table*>(LoadTable(KeyOf<Table>()));
    }

protected:
    virtual const void* LoadTable(TypeKey table) = 0;
};

class ITableTypeValidator {
public:
    virtual ~ITableTypeValidator() = default;
    virtual const std::type_info& Type() const = 0;
    virtual std::string PassDesc() const = 0;
    // Throws a TableValidationException for the first fault. The value is of the validator's type.
    virtual void Validate(const void* value, ICachedLoader& cachedLoader, std::string_view json) const = 0;
};

template <class T>
class TableTypeValidator : public ITableTypeValidator {
public:
    const std::type_info& Type() const override { return typeid(T); }
    void Validate(const void* value, ICachedLoader& cachedLoader, std::string_view json) const override {
        ValidateTyped(*static_cast<const T*>(value), cachedLoader, json);
    }
    virtual void ValidateTyped(const T& value, ICachedLoader& cachedLoader, std::string_view json) const = 0;
};

// Null for a type without a validator of its own.
const ITableTypeValidator* FindTypeValidator(const std::type_info& type);
void AddTypeValidator(std::unique_ptr<ITableTypeValidator> validator);

namespace TV {

// Every value of the validator's type is checked, in whatever table it stands:
//     const TV::TypeValidator<RewardItemsValidator> validated;
template <class Validator>
struct TypeValidator {
    TypeValidator() { AddTypeValidator(std::make_unique<Validator>()); }
};

// Only this field is checked: TV::FieldValidator<GuideContentsKeyValidator>().
struct FieldValidatorRule : TableFieldValidationAttribute {
    std::shared_ptr<const ITableTypeValidator> Validator;
    explicit FieldValidatorRule(std::shared_ptr<const ITableTypeValidator> validator)
        : Validator(std::move(validator)) {
        ApplyTo = Data::ApplyTo::FieldOnly;
    }
    // The validator has one.
    std::string PassDesc() const override { return {}; }
};
template <class Validator>
FieldValidatorRule FieldValidator() {
    return FieldValidatorRule(std::make_shared<Validator>());
}

}

}
