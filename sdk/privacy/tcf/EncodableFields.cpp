/*
 * Cuts a consent string's bits into named fields and decodes them one after another. For each
 * field, Substring asks the type's Measure how many bits it takes, and Decode passes that piece to
 * the type's Read. Field order matters, because a field starts where the previous one ended and
 * its length may depend on a value decoded earlier. Values set by code take another path, through
 * Normalise and the validator.
 */
#include "sdk/privacy/tcf/EncodableFields.h"

#include <algorithm>

#include "sdk/privacy/tcf/Exceptions.h"

namespace Gpp::Encoder {

// Used for the validation message. Lists are joined by commas, such as "1,2"; times and range
// entries give an empty text.
static std::string Text(const FieldValue& value) {
    auto join = [](const auto& list) {
        std::string all;
        for (auto item : list) all += (all.empty() ? "" : ",") + std::to_string(int(item));
        return all;
    };
    if (auto* whole = std::get_if<int>(&value)) return std::to_string(*whole);
    if (auto* truth = std::get_if<bool>(&value)) return *truth ? "True" : "False";
    if (auto* text = std::get_if<std::string>(&value)) return *text;
    if (auto* truths = std::get_if<std::vector<bool>>(&value)) return join(*truths);
    if (auto* ids = std::get_if<std::vector<int>>(&value)) return join(*ids);
    return "";
}

// Normalises first, so the validator sees the value that would be stored. When it rejects the
// value, the old one stays. Decode uses neither step.
void EncodableField::SetValue(FieldValue value) {
    value = Normalise(std::move(value));
    if (Validator && !Validator(value)) throw ValidationException("Invalid value '" + Text(value) + "'");
    _value = std::move(value);
}
std::string_view EncodableField::Substring(std::string_view bits, size_t from) const {
    try {
        return Cut(bits, from, Measure(bits, from));
    } catch (const std::exception& error) {
        std::throw_with_nested(SubstringException(error.what()));
    }
}
void EncodableField::Decode(std::string_view piece) {
    try {
        _value = Read(piece);
    } catch (const std::exception& error) {
        std::throw_with_nested(DecodingException(error.what()));
    }
}

FieldValue EncodableFlexibleBitfield::Normalise(FieldValue value) const {
    // Pads with false or cuts off: with a length of 3, {true} becomes {true, false, false}.
    if (auto* list = std::get_if<std::vector<bool>>(&value)) list->resize(size_t(_getLength()));
    return value;
}
FieldValue EncodableOptimizedFixedRange::Normalise(FieldValue value) const {
    if (auto* ids = std::get_if<std::vector<int>>(&value)) {
        // unique drops only neighbouring duplicates, so the ids have to be sorted first.
        std::sort(ids->begin(), ids->end());
        ids->erase(std::unique(ids->begin(), ids->end()), ids->end());
    }
    return value;
}

size_t EncodableOptimizedFixedRange::Measure(std::string_view bits, size_t from) const {
    int highest = FixedIntegerEncoder::Decode(Cut(bits, from, 16));
    // A bit per id follows the 16-bit highest id and the flag: a highest id of 10 takes 16 + 1 +
    // 10 = 27 bits.
    if (Cut(bits, from + 16, 1) != "1") return size_t(highest) + 17;
    return 17 + FixedIntegerRangeEncoder::Measure(bits, from + 17);
}
size_t EncodableArrayOfFixedIntegerRanges::Measure(std::string_view bits, size_t from) const {
    int count = FixedIntegerEncoder::Decode(Cut(bits, from, 12));
    size_t at = from + 12;
    for (int i = 0; i < count; ++i) {
        // An entry is a key, a type and a range list. With 6 and 2 bits and one single id, the
        // whole field takes 12 + 8 + 12 + 17 = 49 bits.
        at += _keyBits + _typeBits;
        at += FixedIntegerRangeEncoder::Measure(bits, at);
    }
    return at - from;
}
FieldValue EncodableArrayOfFixedIntegerRanges::Read(std::string_view bits) const {
    std::vector<RangeEntry> entries;
    int count = FixedIntegerEncoder::Decode(Cut(bits, 0, 12));
    size_t at = 12, ids = 0;
    for (int i = 0; i < count; ++i) {
        RangeEntry entry;
        entry.Key = FixedIntegerEncoder::Decode(Cut(bits, at, _keyBits));
        entry.Type = FixedIntegerEncoder::Decode(Cut(bits, at + _keyBits, _typeBits));
        at += _keyBits + _typeBits;
        size_t length = FixedIntegerRangeEncoder::Measure(bits, at);
        entry.Ids = FixedIntegerRangeEncoder::Decode(Cut(bits, at, length));
        // The range decoder limits one list; this running sum limits all entries together.
        if ((ids += entry.Ids.size()) > kMostIds) throw DecodingException("Too many ids");
        entries.push_back(std::move(entry));
        at += length;
    }
    return entries;
}

// The order of the calls is the order of decoding. The returned reference stays valid as more
// fields are added, since each field has its own allocation.
EncodableField& EncodableBitStringFields::Put(std::string name, std::unique_ptr<EncodableField> field) {
    return *_fields.emplace_back(std::move(name), std::move(field)).second;
}
// Gives null for an unknown name, and the first field put in if a name occurs twice.
EncodableField* EncodableBitStringFields::Find(std::string_view name) const {
    for (auto& [known, field] : _fields)
        if (known == name) return field.get();
    return nullptr;
}
void EncodableBitStringFields::Decode(std::string_view bits) {
    size_t at = 0;
    for (auto& [name, field] : _fields) try {
            std::string_view piece = field->Substring(bits, at);
            // Decoded before the next field is measured, because that one's length may come from
            // this value.
            field->Decode(piece);
            at += piece.size();
        } catch (const SubstringException&) {
            // An optional field that can't be cut ends decoding quietly: it and the fields after
            // it keep their values.
            if (!field->HardFailIfMissing) return;
            std::throw_with_nested(DecodingException("Unable to decode " + name));
        } catch (const std::exception&) {
            std::throw_with_nested(DecodingException("Unable to decode " + name));
        }
}

}  // namespace Gpp::Encoder
