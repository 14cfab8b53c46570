"""Writes a dialog for each offer, and when each offer appears to store/offers."""
from assets import Word, component, flat
from shelves import INK, PICTURES, write_template

# The dialog of each kind of offer. Offers that cost real money or the game's own have others.
DIALOGS = dict(OfferController_Simple='gift', OfferController_VideoReward='video', OfferController_RandomCharm='charm')


def payout(one, places):
    """What a store product pays, as a reward that can be shown. A thing comes only once, so no number is shown for it."""
    if one['Type'] == 'Currency':
        return dict(Reference='Reward_Gold' if one['Subtype'] == 'gold' else 'Reward_MoneyFixed', Count=one['Quantity'])
    return dict(ReferenceCustom=dict(ItemType='Item', ItemKey=one['Data']),
                Count=0 if one['Subtype'] == 'app_item' else one['Quantity'])


def write_dialog(one, tables, places, reward):
    sold = next((it for it in tables['store_products']['Items'] if it['ID'] == one.get('IAPProduct')), None)
    thing = next((it for it in tables['store_tiles']['Bundles'] if it['ProductName'] == one.get('OpensStoreTile')), None)
    kind = 'paid' if sold else 'thing' if thing else DIALOGS[one['Kind']]
    rewards = [payout(it, places) for it in sold['Payouts']] if sold else \
        [dict(it, Count=0) for it in thing['Rewards']] if thing else one.get('Rewards')
    if sold and sold['ID'] in PICTURES:  # the product itself comes first, then what else it pays
        rewards.insert(0, dict(ReferenceCustom=dict(Name=sold['Title'], Icon=Word(PICTURES[sold['ID']])),
                               Purpose=sold['Title'].upper(), Count=0))
    text = '+ %s < ui/store/offer_%s\n' % (one['OfferKey'], kind)
    if rewards:
        text += component('~ :OfferRewards', dict(
            Rewards=[reward(it) for it in rewards], Placement='offer_' + one['OfferKey']))
    weapon = next((it['Data'] for it in sold['Payouts'] if it['Subtype'] == 'app_item'), None) if sold else None
    text += '  ~ Plate\n' + ('    ~ :UiRect Size=[900 620]\n' if weapon else '')
    text += '    ~ Heading\n      ~ Title\n        ~ :Label Text=%s\n' % flat(one['Title'].upper())
    text += '    ~ Content\n      ~ About\n        ~ :Label Text=%s\n' % flat(one['Text'])
    if weapon:
        text += '      + Weapon < ui/store/weapon_line\n'
        text += '        ~ :SpecialOfferWeaponItem WeaponData=%s\n' % places[weapon]
    if sold:
        text += '    ~ Buy\n      ~ :IAPButtonView ProductData=store/%s\n' % sold['ID']
    elif thing:
        icon, ink = INK[thing['Price']['Type']]
        text += '    ~ Buy\n' + component('~ :VipShopItemView_Purchase', dict(
            ProductName=thing['ProductName'], Price={name: Word(value) if name == 'Type' else value
                                                     for name, value in thing['Price'].items()},
            Rewards=[reward(it) for it in thing['Rewards']]), 6)
        text += '      ~ Icon\n        ~ :Image Sprite=%s Colour=%s\n' % (icon, ink)
    elif kind != 'gift':
        text += '    ~ Watch\n      ~ :RewardedVideoController Placement=%s\n' % one['Placement']
    write_template('store/offers/' + one['OfferKey'], 'An offer.', text)
    return 'store/offers/' + one['OfferKey']


def write_all(tables, places, reward):
    missions = {mission: 'campaign/%s/%s' % (location['Key'], mission)
                for location in tables['locations'] for mission in location['Missions']}
    text = '+ Offers\n'
    for one in tables['offers']['Items']:
        key, kind, caller = one['OfferKey'], one['Kind'], dict(one['Caller'])
        record = dict(OfferKey=key, _priority=one['Priority'],
                      PopupReference=Word(one.get('Popup') or write_dialog(one, tables, places, reward)))
        for name in ('RewardCooldown', 'DurationSecound', 'IAPOffer', 'WaitIAPSystem'):
            if name in one:
                record[name] = one[name]
        if 'Popup' in one or 'Placement' in one:  # it stays open after a failure, so that the player may try again
            record['ShowEndOnFail'] = Word('false')
        if 'CharmsList' in one:
            record['CharmsList'] = Word('shop/found_charms')
        if kind == 'OfferController_Timed':
            record |= dict(IAPProduct=Word('store/' + one['IAPProduct']), ShowEndOnFail=one['ShowEndOnFail'])
        text += '  + %s\n' % key + component(kind, record, 4)
        name = caller.pop('Type')
        mission = caller.get('Mission')
        if mission:
            caller['Mission'] = Word(missions[mission])
        text += component(name, dict(Controller=Word('this')) | caller, 4)
        if kind == 'OfferController_Timed':
            text += component('EnableIsMissionComplete', dict(Mission=Word(missions[mission])), 4)
            text += '      CompleteEvent -> %s:%s.Run()\n' % (key, kind)
        if kind == 'OfferController_ManualAvailable':  # available only as long as the player does not own it
            text += '    EnableIfPurchased Key=%s\n' % one.get('OwnedBy', one.get('IAPProduct'))
            text += '      ActivateEvent -> %s:%s.SetAvailable(false)\n' % (key, kind)
            text += '      DeactivateEvent -> %s:%s.SetAvailable(true)\n' % (key, kind)
    write_template('store/offers', 'What comes by itself in the menu, and when.', text)
