// The fields of a consent string's segment: each knows how many bits it takes and what they mean.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <variant>

#include "sdk/privacy/tcf/Encoders.h"

namespace Gpp::Encoder {

struct RangeEntry {  // one restriction of a publisher
    int Key = 0, Type = 0;
    std::vector<int> Ids;
    bool operator==(const RangeEntry&) const = default;
};

// Integers, booleans, times (seconds since 1970), texts and lists.
using FieldValue = std::variant<int, bool, double, std::string, std::vector<bool>, std::vector<int>,
                                std::vector<RangeEntry>>;

class EncodableField {
public:
    explicit EncodableField(FieldValue value, bool hardFailIfMissing = true)
        : HardFailIfMissing(hardFailIfMissing), _value(std::move(value)) {}
    virtual ~EncodableField() = default;

    const bool HardFailIfMissing;  // false: the text may end before this field
    std::function<bool(const FieldValue&)> Validator;

    const FieldValue& GetValue() const { return _value; }
    void SetValue(FieldValue);  // throws ValidationException when the validator rejects it
    // This field's piece of the text. Throws SubstringException when the text ends inside it.
    std::string_view Substring(std::string_view bitString, size_t fromIndex) const;
    void Decode(std::string_view piece);  // throws DecodingException

protected:
    virtual size_t Measure(std::string_view bitString, size_t fromIndex) const = 0;
    virtual FieldValue Read(std::string_view piece) const = 0;
    virtual FieldValue Normalise(FieldValue value) const { return value; }

private:
    FieldValue _value;
};

class EncodableFixedInteger final : public EncodableField {
public:
    EncodableFixedInteger(int bitStringLength, int value)
        : EncodableField(value), _bits(size_t(bitStringLength)) {}

protected:
    size_t Measure(std::string_view, size_t) const override { return _bits; }
    FieldValue Read(std::string_view piece) const override { return FixedIntegerEncoder::Decode(piece); }

private:
    size_t _bits;
};
class EncodableDatetime final : public EncodableField {
public:
    explicit EncodableDatetime(double value) : EncodableField(value) {}

protected:
    size_t Measure(std::string_view, size_t) const override { return 36; }
    FieldValue Read(std::string_view piece) const override { return DatetimeEncoder::Decode(piece); }
};
class EncodableFixedString final : public EncodableField {
public:
    EncodableFixedString(int stringLength, std::string value)
        : EncodableField(std::move(value)), _bits(size_t(stringLength) * 6) {}

protected:
    size_t Measure(std::string_view, size_t) const override { return _bits; }
    FieldValue Read(std::string_view piece) const override { return FixedStringEncoder::Decode(piece); }

private:
    size_t _bits;
};
class EncodableBoolean final : public EncodableField {
public:
    explicit EncodableBoolean(bool value) : EncodableField(value) {}

protected:
    size_t Measure(std::string_view, size_t) const override { return 1; }
    FieldValue Read(std::string_view piece) const override { return BooleanEncoder::Decode(piece); }
};
// A list of booleans. Another field may give its length.
class EncodableFlexibleBitfield final : public EncodableField {
public:
    explicit EncodableFlexibleBitfield(std::function<int()> getLength)
        : EncodableField(std::vector<bool>()), _getLength(std::move(getLength)) {}
    explicit EncodableFlexibleBitfield(int length)
        : EncodableField(std::vector<bool>(size_t(length))), _getLength([length] { return length; }) {}

protected:
    size_t Measure(std::string_view, size_t) const override { return size_t(_getLength()); }
    FieldValue Read(std::string_view piece) const override { return FixedBitfieldEncoder::Decode(piece); }
    FieldValue Normalise(FieldValue) const override;  // gives the list that length

private:
    std::function<int()> _getLength;
};
class EncodableOptimizedFixedRange final : public EncodableField {
public:
    EncodableOptimizedFixedRange() : EncodableField(std::vector<int>()) {}

protected:
    size_t Measure(std::string_view, size_t) const override;
    FieldValue Read(std::string_view piece) const override {
        return OptimizedFixedRangeEncoder::Decode(piece);
    }
    FieldValue Normalise(FieldValue) const override;  // each id once, in ascending order
};
class EncodableArrayOfFixedIntegerRanges final : public EncodableField {
public:
    EncodableArrayOfFixedIntegerRanges(int keyBitStringLength, int typeBitStringLength,
                                       bool hardFailIfMissing)
        : EncodableField(std::vector<RangeEntry>(), hardFailIfMissing),
          _keyBits(size_t(keyBitStringLength)),
          _typeBits(size_t(typeBitStringLength)) {}

protected:
    size_t Measure(std::string_view, size_t) const override;
    FieldValue Read(std::string_view piece) const override;

private:
    size_t _keyBits, _typeBits;
};

// Named fields, in their order in the text.
class EncodableBitStringFields {
public:
    EncodableField& Put(std::string name, std::unique_ptr<EncodableField>);
    EncodableField* Find(std::string_view name) const;
    // Decodes the fields in order. Fields before a failure keep their new values. Throws DecodingException.
    void Decode(std::string_view bitString);

private:
    std::vector<std::pair<std::string, std::unique_ptr<EncodableField>>> _fields;
};

}  // namespace Gpp::Encoder
